#pragma once

#include "Slots/App/View/Base/SlotsSpinItemsWidget.h"

namespace slots {

// Reels of light, which race on behind what a dragon or a cook has taken off the board.
class SlotsGhostReels : public Panel {
  public:
    static constexpr double EACH_REEL = 0.12;  // seconds from one that lands to the next

    SlotsGhostReels(const SlotsSpinItemsWidget& reels, Color color) : reels_(reels), light_(color) {}
    void init() override;
    void update(double dt) override;
    // They fade away, reel by reel, as the result falls in before them.
    void leave();

  private:
    const SlotsSpinItemsWidget& reels_;
    const Color light_;
    std::vector<Ref<SlotsItemSprite>> symbols_;
};

}  // namespace slots
