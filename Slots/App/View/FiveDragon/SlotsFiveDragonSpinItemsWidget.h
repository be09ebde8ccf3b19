#pragma once

#include "Slots/App/View/Base/SlotsSpinItemsWidget.h"

namespace slots {

// In free spins the wild wears the colour of the chosen door.
class SlotsFiveDragonItemSprite : public SlotsItemSprite {
  public:
    using SlotsItemSprite::SlotsItemSprite;

  protected:
    std::string pictureName() const override;
};

// Scatters count from the first reel on. Free spins hold their breath for each reel that may bring another.
class SlotsFiveDragonSpinItemsWidget : public SlotsSpinItemsWidget {
  public:
    using SlotsSpinItemsWidget::SlotsSpinItemsWidget;

  protected:
    Ref<SlotsItemSprite> createItemSprite(int id) override { return create<SlotsFiveDragonItemSprite>(id); }
    void checkNervousSpin(int column) override;
    bool canScrollPast(int id, Cell cell) const override;
};

}  // namespace slots
