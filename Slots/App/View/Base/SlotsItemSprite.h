#pragma once

#include "Common/Prelude.h"

namespace slots {

// One symbol on the reels. It shows a still picture, pulses, or plays an animation in the picture's place.
class SlotsItemSprite : public Sprite {
  public:
    explicit SlotsItemSprite(int id) : itemId(id) {}
    void init() override;

    // The picture of the symbol, in free spins their own if there is one; an unknown symbol shows nothing.
    virtual void loadPicture();
    // Running effects go on.
    void changeItem(int id);
    virtual void showNormal();
    void showFreeSpin();

    // Wild, bonus and scatter symbols animate, the others pulse.
    virtual void showWinEffect(bool isForever);
    void showScaleEffect(bool isForever);
    virtual void showAnimation(bool isForever);
    // Plays an animation of the symbol's script, by number; says whether there is one.
    virtual bool showScriptAnimation(int animation = 1);
    virtual void stopEffects();
    virtual void setRenderVisible(bool isVisible);

    // The order that the symbol goes back to after a win has lifted it.
    void setDefaultZ(int z);
    virtual void setZOrderForWin(bool isWinning);

    int itemId = 0;
    bool isWin = false;         // stands on a winning line of the last result
    bool isStickyWild = false;  // landed during free spins that keep their wilds

  protected:
    // Plays an animation when it wins; the others pulse.
    virtual bool isAnimated() const;
    virtual float restScale() const { return 1; }
    bool isFreeSpinLook() const { return isFreeSpinLook_; }
    void showFrameAnimation(bool isForever);

    Ref<Sprite> animationNode;      // frame animations
    Ref<Node> scriptAnimationNode;  // skeletons of the animation scripts

  private:
    int defaultZ_ = 0;
    bool isFreeSpinLook_ = false;
    bool hasPicture_ = false;
};

}  // namespace slots
