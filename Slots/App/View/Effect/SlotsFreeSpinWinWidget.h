#pragma once

#include "Slots/App/View/Base/SlotsBaseFreeSpinEndWidget.h"
#include "Slots/App/View/Effect/SlotsWinCelebration.h"

namespace slots {

// The end page of free spins on machines without their own: counts up the win of all free spins.
class SlotsFreeSpinWinWidget : public SlotsBaseFreeSpinEndWidget {
  public:
    SlotsFreeSpinWinWidget(SlotsBaseGameView& view, int freeSpinnedCount);
    void tick(double dt) override;

  protected:
    void loadPage() override;

  private:
    Ref<SlotsWinCelebration> celebration_;  // null until the server has responded
};

}  // namespace slots
