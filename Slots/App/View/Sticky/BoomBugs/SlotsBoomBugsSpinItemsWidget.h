#pragma once

#include "Slots/App/View/Sticky/SlotsStickySpinItemsWidget.h"

namespace slots {

// Reels whose sticky wilds are ladybirds. They fly across the whole screen, and the spin ends when all have
// landed.
class SlotsBoomBugsSpinItemsWidget : public SlotsStickySpinItemsWidget {
  public:
    using SlotsStickySpinItemsWidget::SlotsStickySpinItemsWidget;

    void playAllWildAnimation() override;

  protected:
    Ref<SlotsItemSprite> createItemSprite(int id) override;
    void addStickyWildElement(const Ref<SlotsStickyItemSprite>& pin, int z) override;
};

}  // namespace slots
