#pragma once

#include "Common/Prelude.h"

namespace slots {

// One symbol on the reels. It shows a still picture, pulses, or plays an animation in the picture's place.
// The machine file says how large it is and how many cells it covers.
class SlotsItemSprite : public Sprite {
  public:
    explicit SlotsItemSprite(int id) : itemId(id) {}
    void init() override;

    // The picture of the symbol, in free spins their own if there is one; an unknown symbol shows nothing.
    virtual void loadPicture();
    // Running effects go on.
    void changeItem(int id);
    void showNormal();
    void showFreeSpin();

    // Symbols that are animated play their animation; the others pulse.
    virtual void showWinEffect(bool isForever);
    void showScaleEffect(bool isForever);
    virtual void showAnimation(bool isForever);
    // Plays an animation of the symbol's script, by number; says whether there is one.
    virtual bool showScriptAnimation(int animation = 1);
    // The same of another script than the symbol's own: "9_cold" is the script "animation9_cold".
    bool playScript(const std::string& name, int animation = 1);
    void stopEffects();
    virtual void setRenderVisible(bool isVisible) { Sprite::setRenderVisible(isVisible); }

    // The order that the symbol goes back to after a win has lifted it.
    void setLocalZOrder(int z);
    virtual void setZOrderForWin(bool isWinning);

    int itemId = 0;
    bool isWin = false;         // stands on a winning line of the last result
    bool isStickyWild = false;  // landed during free spins that keep their wilds

  protected:
    virtual std::string pictureName() const;
    // Wild, bonus and scatter; some machines have more.
    virtual bool isAnimated() const;
    virtual float normalScale() const;
    bool isFreeSpinLook() const { return isFreeSpinLook_; }
    void showFrameAnimation(bool isForever);

    Ref<Sprite> animationNode;      // frame animations
    Ref<Node> scriptAnimationNode;  // skeletons of the animation scripts

  private:
    void prefetchAnimation() const;
    int defaultZ_ = 0;
    bool isFreeSpinLook_ = false;
    bool hasPicture_ = false;
};

}  // namespace slots
