#pragma once

#include "Slots/App/View/Base/SlotsSpinItemsWidget.h"

namespace slots {

// Symbol whose wild has the colour of the chosen door in free spins.
class SlotsFiveDragonItemSprite : public SlotsItemSprite {
  public:
    using SlotsItemSprite::SlotsItemSprite;

  protected:
    std::string pictureName() const override;
};

// Reels on which scatters count from the first reel on. In free spins, each reel that may bring another
// scatter spins longer.
class SlotsFiveDragonSpinItemsWidget : public SlotsSpinItemsWidget {
  public:
    using SlotsSpinItemsWidget::SlotsSpinItemsWidget;

  protected:
    Ref<SlotsItemSprite> createItemSprite(int id) override { return create<SlotsFiveDragonItemSprite>(id); }
    void checkNervousSpin(int column) override;
    bool canScrollPast(int id, Cell cell) const override;
};

}  // namespace slots
