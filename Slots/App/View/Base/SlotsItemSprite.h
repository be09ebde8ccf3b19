#pragma once

#include "Common/Prelude.h"

namespace slots {

class SlotsLeapingFigure;

// One symbol on the reels. It shows a still picture, pulses, or plays an animation in the picture's place.
// The machine file says how large it is and how many cells it covers.
class SlotsItemSprite : public Sprite {
  public:
    explicit SlotsItemSprite(int id) : itemId(id) {}
    void init() override;
    void draw(Canvas& canvas) override;

    // The picture of the symbol, in free spins their own if there is one; an unknown symbol shows nothing.
    virtual void loadPicture();
    // Running effects go on.
    void changeItem(int id);
    void showNormal();
    void showFreeSpin();

    // Symbols that have an animation, be it a script or frames, come alive; the others bounce.
    virtual void showWinEffect(bool isForever);
    void showScaleEffect(bool isForever);
    virtual void showAnimation(bool isForever);
    // Plays an animation of the symbol's script, by number; says whether there is one.
    virtual bool showScriptAnimation(int animation = 1);
    void stopEffects();
    // The win effect, and it goes on moving until the effects stop. A still symbol's figure leaps off its
    // tile.
    void celebrate(double delay = 0);
    bool livesOn() const { return livesOn_; }
    // Whatever it plays, it grows over its neighbours, or darkens beside them, until it settles.
    void standOut(float scale, double delay = 0);
    void stepBack();
    void settle();
    // What stands out of its cell is drawn uncut by a layer above the reels and their frame, while there is
    // one.
    void offerFront(bool isOffered);
    void drawInFront(Canvas& canvas) const;
    // It sways once, calmly, out of pure life; not while it does anything else.
    void stir();
    // A light runs across the picture.
    void shine(double delay, double seconds);
    // Squeezed by the reel's stop.
    void land(double delay = 0);
    // Blurred by a reel that moves so many points in a tick; 0 is sharp.
    void rush(float way);
    // Wild, bonus or scatter.
    bool isSpecial() const;
    // What covers several cells stays in them when it wins.
    virtual bool isTall() const;
    virtual void setRenderVisible(bool isVisible);

    // The order that the symbol goes back to after a win has lifted it.
    void setDefaultZ(int z);
    virtual void setZOrderForWin(bool isWinning);

    int itemId = 0;
    bool isWin = false;         // stands on a winning line of the last result
    bool isStickyWild = false;  // landed during free spins that keep their wilds

  protected:
    virtual std::string pictureName() const;
    // Plays an animation when it wins; the others pulse.
    virtual bool isAnimated() const;
    // Plays an animation of another script than the symbol's own: "9_cold" is the script "animation9_cold".
    bool playScript(const std::string& name, int animation = 1);
    virtual float restScale() const;
    bool isFreeSpinLook() const { return isFreeSpinLook_; }
    void showFrameAnimation(bool isForever);

    Ref<Sprite> animationNode;      // frame animations
    Ref<Node> scriptAnimationNode;  // skeletons of the animation scripts

  private:
    void leap(double delay);
    bool isBelowName() const;  // the machine's, which stands above the top row
    void sway();
    void drawShine(Canvas& canvas) const;

    enum class Stance { Resting, Out, Back };

    Ref<Node> stage_;  // holds all that moves
    Ref<Node> card_;   // while it leaps
    Ref<SlotsLeapingFigure> figure_;
    Stance stance_ = Stance::Resting;
    std::shared_ptr<const Frame> rushing_;  // the picture at full speed
    float way_ = 0;                         // in a tick of the reel
    int defaultZ_ = 0;
    bool isFreeSpinLook_ = false;
    bool hasPicture_ = false;
    bool isPictureShown_ = true;
    bool livesOn_ = false;
    float shine_ = 0;  // way of the light, from 0 to 1
};

}  // namespace slots
