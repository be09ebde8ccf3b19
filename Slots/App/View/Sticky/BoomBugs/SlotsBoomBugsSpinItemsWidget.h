#pragma once

#include "Slots/App/View/Sticky/SlotsStickySpinItemsWidget.h"

namespace slots {

// Wilds that stay are ladybirds. They fly over the whole screen, and the spin waits until all have landed.
class SlotsBoomBugsSpinItemsWidget : public SlotsStickySpinItemsWidget {
  public:
    using SlotsStickySpinItemsWidget::SlotsStickySpinItemsWidget;

    void playAllWildAnimation() override;

  protected:
    Ref<SlotsItemSprite> createItemSprite(int id) override;
    void addStickyWildElement(const Ref<SlotsStickyItemSprite>& pin, int z) override;
};

}  // namespace slots
