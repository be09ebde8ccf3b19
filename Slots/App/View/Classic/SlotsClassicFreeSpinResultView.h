#pragma once

#include "Slots/App/View/Base/SlotsBaseFreeSpinEndWidget.h"

namespace slots {

class SlotsItemRain;

// End page of the free spins that shows the chosen multiplier, then counts up the win. It closes by itself.
class SlotsClassicFreeSpinResultView : public SlotsBaseFreeSpinEndWidget {
  public:
    SlotsClassicFreeSpinResultView(SlotsBaseGameView& view, int freeSpinnedCount);
    void onExit() override;

  protected:
    void loadPage() override;

  private:
    void onAnimationEnd();
    void stopCoins();

    Ref<SlotsItemRain> coins_;
    SoundHandle counting_;
};

}  // namespace slots
