#pragma once

#include "Slots/App/View/Base/SlotsBaseFreeSpinEndWidget.h"
#include "Slots/App/View/Effect/SlotsWinCelebration.h"

namespace slots {

// Closes free spins in rooms that have no page of their own: counts the win of the series up.
class SlotsFreeSpinWinWidget : public SlotsBaseFreeSpinEndWidget {
  public:
    SlotsFreeSpinWinWidget(SlotsBaseGameView& view, int freeSpinnedCount);
    void tick(double dt) override;

  protected:
    void loadPage() override;

  private:
    Ref<SlotsWinCelebration> celebration_;  // nothing until the server has answered
};

}  // namespace slots
