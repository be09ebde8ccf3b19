#pragma once

#include <optional>

#include "Slots/App/View/Base/SlotsBaseFreeSpinEndWidget.h"
#include "Slots/App/View/Effect/SlotsWinCounter.h"

namespace slots {

class SlotsItemRain;

// End page of the free spins that shows the chosen multiplier, then counts up the win. It closes by itself.
class SlotsClassicFreeSpinResultView : public SlotsBaseFreeSpinEndWidget {
  public:
    SlotsClassicFreeSpinResultView(SlotsBaseGameView& view, int freeSpinnedCount);
    void onExit() override;
    void tick(double dt) override;

  protected:
    void loadPage() override;

  private:
    void onAnimationEnd();
    void stopCoins();

    Ref<SlotsItemRain> coins_;
    Ref<BitmapLabel> number_;
    SoundHandle counting_;
    std::optional<SlotsWinCounter> counter_;  // set when the multiplier has been shown
};

}  // namespace slots
