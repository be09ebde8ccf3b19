#pragma once

#include "Slots/App/View/Base/SlotsSpinItemsWidget.h"

namespace slots {

class SlotsCamilleGameView;

// Symbol whose scatter has two animations: a short one for a line win, and a long one when it wins free
// spins.
class SlotsCamilleItemSprite : public SlotsItemSprite {
  public:
    using SlotsItemSprite::SlotsItemSprite;
    void showAnimation(bool isForever) override;

  protected:
    bool isAnimated() const override;
};

// Reels with the wild that the player has placed. The wild lies above the spinning symbols of its cell.
class SlotsCamilleSpinItemsWidget : public SlotsSpinItemsWidget {
  public:
    explicit SlotsCamilleSpinItemsWidget(SlotsCamilleGameView& gameView);

    // Places the wild. Does nothing if there is one already; remove that first.
    void setFeatureSelectedId(Cell cell);
    void removeWildView();

    // The next four functions do nothing without a wild.
    void showFeatureSpriteAnimation();
    void stopFeatureSpriteAnimation();
    // Shows a badge with the multiplier of the last win.
    void showFeatureBonus(int multiplier);
    void removeFeatureBonus();

  protected:
    Ref<SlotsItemSprite> createItemSprite(int id) override { return create<SlotsCamilleItemSprite>(id); }
    bool canScrollPast(int id, Cell cell) const override;

  private:
    void addWildView(Cell cell);

    SlotsCamilleGameView& view_;
    Ref<Sprite> featureWildViewBg_;  // child of the screen, since the reel window would clip it
    Ref<Sprite> featureWildView_;
    Ref<Node> animation_;  // plays in place of the wild
    Ref<Sprite> bonusImg_;
};

}  // namespace slots
