#pragma once

#include "Common/Prelude.h"

namespace slots {

// One symbol on the reels. It shows a still picture, pulses, or plays an animation in place of the picture.
// The machine file defines its size and how many cells it covers.
class SlotsItemSprite : public Sprite {
  public:
    explicit SlotsItemSprite(int id) : itemId(id) {}
    void init() override;

    // Shows the symbol's picture, or its free-spin variant. Shows nothing for an unknown symbol.
    virtual void loadPicture();
    // Changes the symbol without stopping its effects.
    void changeItem(int id);
    void showNormal();
    void showFreeSpin();

    // Plays the symbol's animation or lets it pulse.
    virtual void showWinEffect(bool isForever);
    void showScaleEffect(bool isForever);
    virtual void showAnimation(bool isForever);
    // Plays an animation of the symbol's own script (SlotsScriptEffect), by number. Returns false if the
    // symbol has no script.
    virtual bool showScriptAnimation(int animation = 1);
    // Plays an animation of another script of the machine: "9_cold" stands for the script "animation9_cold".
    bool playScript(const std::string& name, int animation = 1);
    void stopEffects();
    virtual void setRenderVisible(bool isVisible) { Sprite::setRenderVisible(isVisible); }

    // Sets the z-order to which the symbol returns after a win has raised it.
    void setLocalZOrder(int z);
    virtual void setZOrderForWin(bool isWinning);

    int itemId = 0;
    bool isWin = false;         // on a winning line of the last result
    bool isStickyWild = false;  // landed during free spins that keep their wilds

  protected:
    virtual std::string pictureName() const;
    // Whether a win plays the symbol's animation, if there is one, instead of a pulse. True for wild, bonus
    // and scatter; machine types add others.
    virtual bool isAnimated() const;
    virtual float normalScale() const;
    bool isFreeSpinLook() const { return isFreeSpinLook_; }
    void showFrameAnimation(bool isForever);

    Ref<Sprite> animationNode;      // frame animations
    Ref<Node> scriptAnimationNode;  // skeletons of scripted animations

  private:
    void prefetchAnimation() const;
    int defaultZ_ = 0;
    bool isFreeSpinLook_ = false;
    bool hasPicture_ = false;
};

}  // namespace slots
