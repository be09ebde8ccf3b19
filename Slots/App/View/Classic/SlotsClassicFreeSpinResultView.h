#pragma once

#include <optional>

#include "Slots/App/View/Base/SlotsBaseFreeSpinEndWidget.h"
#include "Slots/App/View/Effect/SlotsWinCounter.h"

namespace engine {
class Skeleton;
}

namespace slots {

class SlotsItemRain;

// Shows the multiplier that the player has chosen, counts up what the free spins have won with it, and closes
// by itself.
class SlotsClassicFreeSpinResultView : public SlotsBaseFreeSpinEndWidget {
  public:
    SlotsClassicFreeSpinResultView(SlotsBaseGameView& view, int freeSpinnedCount);
    void onExit() override;
    void tick(double dt) override;

  protected:
    void loadPage() override;

  private:
    Ref<Skeleton> addMultiplier(int z);
    void onAnimationEnd();
    void showChips(Chips shown);
    void stopCoins();

    Ref<Skeleton> multiplier_;
    Ref<SlotsItemRain> coins_;
    Ref<BitmapLabel> number_;
    std::optional<SlotsWinCounter> counter_;  // once the multiplier has been seen
};

}  // namespace slots
