#pragma once

#include <cstddef>

#include "app/Game.h"

namespace app {

// Plays the open machine automatically for tools that measure: spins again and again, and taps its way
// through the pages that appear.
class AutoPlayer {
  public:
    // forcesWins: forces different wins in turn, so that free spins, bonus games and their pages come soon.
    AutoPlayer(Game& game, bool forcesWins) : game_(game), forcesWins_(forcesWins) {}

    void tick();
    std::size_t spins() const { return spins_; }
    // Whether the server may still be searching for a forced win. That takes long and doesn't happen in
    // normal play, so measurements leave it out.
    bool isForcingWin() const { return forcesWins_ && ticksSinceSpin_ < FORCED_SPIN_TICKS; }
    // Whether a spin could start: nothing spins, no page is open and no win is being shown.
    bool isIdle() const;

  private:
    static constexpr int FORCED_SPIN_TICKS = 60;

    void tapNext();
    engine::Ref<engine::Node> nextPageElement();
    void tap(const engine::Ref<engine::Node>& node);

    Game& game_;
    const bool forcesWins_;
    std::size_t spins_ = 0;
    std::size_t taps_ = 0;
    int idleTicks_ = 0;  // ticks without a spin since the last tap
    int ticksSinceSpin_ = 0;
};

}  // namespace app
