#pragma once

#include "Slots/App/View/Base/SlotsBaseFreeSpinEndWidget.h"

namespace slots {

class SlotsItemRain;

// End page of the free spins that shows the chosen multiplier, then counts up the win. It closes by itself.
class SlotsClassicFreeSpinResultView : public SlotsBaseFreeSpinEndWidget {
  public:
    SlotsClassicFreeSpinResultView(SlotsBaseGameView& view, int freeSpinnedCount);

  protected:
    void loadPage() override;

  private:
    void onAnimationEnd();

    Ref<SlotsItemRain> coins_;
};

}  // namespace slots
