#pragma once

#include <optional>

#include "Slots/App/View/Base/SlotsBaseFreeSpinEndWidget.h"
#include "Slots/App/View/Effect/SlotsWinCounter.h"

namespace slots {

class SlotsItemRain;

// Shows the multiplier that the player has chosen, then counts up what the free spins have won with it.
// Closes by itself.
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
    std::optional<SlotsWinCounter> counter_;  // once the multiplier has been seen
};

}  // namespace slots
