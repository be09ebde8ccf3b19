#pragma once

#include "Slots/App/View/Base/SlotsSpinItemsWidget.h"

namespace slots {

// Symbol of the machines on which one of four doors starts the free spins. During these, the wild has the
// colour of the chosen door.
class SlotsFiveDragonItemSprite : public SlotsItemSprite {
  public:
    using SlotsItemSprite::SlotsItemSprite;

  protected:
    std::string pictureName() const override;
};

// Reels on which scatters count if they are on consecutive reels from the first on. If the first two have
// scatters, the third builds up suspense, and in free spins the fourth and the fifth do so, too.
class SlotsFiveDragonSpinItemsWidget : public SlotsSpinItemsWidget {
  public:
    using SlotsSpinItemsWidget::SlotsSpinItemsWidget;

  protected:
    Ref<SlotsItemSprite> createItemSprite(int id) override { return create<SlotsFiveDragonItemSprite>(id); }
    void checkNervousSpin(int column) override;
    bool canScrollPast(int id, Cell cell) const override;
};

}  // namespace slots
