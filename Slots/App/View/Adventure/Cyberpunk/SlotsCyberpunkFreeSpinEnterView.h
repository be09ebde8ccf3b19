#pragma once

#include "Slots/App/View/Adventure/SlotsAdventureFreeSpinEnterView.h"

namespace slots {

// Duel page of Neon City: one dragon drops in from above, the other rises from below.
class SlotsCyberpunkFreeSpinEnterView : public SlotsAdventureFreeSpinEnterView {
  protected:
    void showDuel(Node& red, Node& blue, Node& light) override;
    double duelSeconds() const override { return 2; }
};

}  // namespace slots
