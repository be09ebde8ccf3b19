#pragma once

#include "Slots/App/View/Adventure/SlotsAdventureSpinItemsWidget.h"
#include "Slots/App/View/Adventure/SlotsDragonFlight.h"

namespace slots {

// Reels over which the dragon of the free spins flies: the red one burns the board, the blue one dives down
// the reel that it freezes.
class SlotsDragonSpinItemsWidget : public SlotsAdventureSpinItemsWidget {
  public:
    using SlotsAdventureSpinItemsWidget::SlotsAdventureSpinItemsWidget;

    // It has four ways to fly, one for each spin in turn.
    void showRedFlight() override;
    void showBlueFlight() override;
    void stopSpinForced() override;

  private:
    // Along these places in the reel window, and home.
    Ref<SlotsDragonFlight> startFlight(const std::string& look, std::vector<SlotsDragonFlight::Waypoint> way,
                                       double lasts);

    Weak<SlotsDragonFlight> flight_;
};

}  // namespace slots
