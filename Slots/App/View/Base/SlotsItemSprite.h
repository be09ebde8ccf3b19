#pragma once

#include "Common/Prelude.h"

namespace slots {

/// One symbol on the reels.
class SlotsItemSprite : public Sprite {
  public:
    explicit SlotsItemSprite(int id) : itemId(id) {}

    virtual void loadPicture() {}
    virtual void changeItem(int id) {
        itemId = id;
        loadPicture();
    }
    virtual void showNormal() {}
    virtual void showFreeSpin() {}
    virtual void showWinEffect(bool /*isForever*/) {}
    virtual void showAnimation(bool /*isForever*/) {}
    /// Plays an animation of the symbol's script, by number; says whether there is one.
    virtual bool showScriptAnimation(int /*animation*/ = 1) { return false; }
    virtual void stopEffects() {}

    /// The order that the symbol goes back to after a win has lifted it.
    void setDefaultZ(int z) {
        defaultZ_ = z;
        setZ(z);
    }
    virtual void setZOrderForWin(bool isWinning) { setZ(isWinning ? defaultZ_ + 150 : defaultZ_); }

    int itemId = 0;
    bool isWin = false;         ///< stands on a winning line of the last result
    bool isStickyWild = false;  ///< landed during free spins that keep their wilds

  private:
    int defaultZ_ = 0;
};

}  // namespace slots
