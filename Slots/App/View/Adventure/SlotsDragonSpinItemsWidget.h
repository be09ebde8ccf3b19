#pragma once

#include "Slots/App/View/Adventure/SlotsAdventureSpinItemsWidget.h"
#include "Slots/App/View/Adventure/SlotsDragonFlight.h"

namespace slots {

// Reels over which the dragon of the free spins flies: the red one burns all reels, the blue one dives down
// the reel that it freezes.
class SlotsDragonSpinItemsWidget : public SlotsAdventureSpinItemsWidget {
  public:
    using SlotsAdventureSpinItemsWidget::SlotsAdventureSpinItemsWidget;

    // Starts one of four flights, which alternate from spin to spin.
    void showRedFlight() override;
    void showBlueFlight() override;
    void stopSpinForced() override;

  private:
    // Starts a flight through these waypoints in the reel window, and out of the screen.
    Ref<SlotsDragonFlight> startFlight(const std::string& look, std::vector<SlotsDragonFlight::Waypoint> path,
                                       double duration);

    Weak<SlotsDragonFlight> flight_;
};

}  // namespace slots
