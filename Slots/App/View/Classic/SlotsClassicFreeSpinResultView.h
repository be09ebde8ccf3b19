#pragma once

#include <optional>

#include "Slots/App/View/Base/SlotsBaseFreeSpinEndWidget.h"
#include "Slots/App/View/Effect/SlotsWinCounter.h"

namespace engine {
class Skeleton;
}

namespace slots {

class SlotsItemRain;

// Counts up what the reels have paid in free spins; then the multiplier that the player has chosen strikes
// the number, which grows to what they have won. Closes by itself.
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
    // What the drums show when so much of the win has been counted.
    Chips told(Chips counted) const;
    void strike();
    void showChips(Chips shown);
    void stopCoins();

    Ref<Skeleton> multiplier_;
    Ref<Skeleton> party_;  // before the coins
    Ref<SlotsItemRain> coins_;
    Ref<BitmapLabel> number_;
    std::optional<SlotsWinCounter> counter_;  // once the multiplier has been seen
    Chips paid_ = 0;                          // by the reels
    bool hasStruck_ = false;
};

}  // namespace slots
