#pragma once

#include "Slots/App/View/Base/SlotsBaseFreeSpinEndWidget.h"

namespace slots {

// The end page of free spins on machines without their own: counts up the win of all free spins.
class SlotsFreeSpinWinWidget : public SlotsBaseFreeSpinEndWidget {
  public:
    SlotsFreeSpinWinWidget(SlotsBaseGameView& view, int freeSpinnedCount);

  protected:
    void loadPage() override;
};

}  // namespace slots
