#pragma once

#include "Slots/App/View/Base/SlotsSpinItemsWidget.h"

namespace slots {

class SlotsCamilleGameView;

// Scatters that win on a line show a short animation, and their long one when they win free spins.
class SlotsCamilleItemSprite : public SlotsItemSprite {
  public:
    using SlotsItemSprite::SlotsItemSprite;
    void showAnimation(bool isForever) override;

  protected:
    bool isAnimated() const override;
};

// The reels with the wild that the player has placed. It stands over its cell, above the turning symbols.
class SlotsCamilleSpinItemsWidget : public SlotsSpinItemsWidget {
  public:
    explicit SlotsCamilleSpinItemsWidget(SlotsCamilleGameView& gameView);

    // Nothing while a wild stands; take that one away first.
    void setFeatureSelectedId(Cell cell);
    void removeWildView();

    // All of these do nothing without a wild.
    void showFeatureSpriteAnimation();
    void stopFeatureSpriteAnimation();
    // A badge with the multiplier of the last win.
    void showFeatureBonus(int multiplier);
    void removeFeatureBonus();

  protected:
    Ref<SlotsItemSprite> createItemSprite(int id) override { return create<SlotsCamilleItemSprite>(id); }
    bool canScrollPast(int id, Cell cell) const override;

  private:
    void addWildView(Cell cell);

    SlotsCamilleGameView& view_;
    Ref<Sprite> featureWildViewBg_;  // on the screen, since the reel window would cut it
    Ref<Sprite> featureWildView_;
    Ref<Node> animation_;  // plays in place of the wild
    Ref<Sprite> bonusImg_;
};

}  // namespace slots
