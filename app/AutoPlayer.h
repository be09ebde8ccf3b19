#pragma once

#include <cstddef>

#include "app/Game.h"

namespace app {

// Plays the machine that is open as a player does who wants to see everything: spins whenever he can, and
// leads himself through the pages.
class AutoPlayer {
  public:
    // forcesWins: wins in every way in turn, so that free spins, bonus games and their pages come soon.
    AutoPlayer(Game& game, bool forcesWins) : game_(game), forcesWins_(forcesWins) {}

    void tick();
    std::size_t spins() const { return spins_; }
    // The server tries for the win that was forced, which takes it long: nobody else has to wait for that.
    bool isForcingWin() const { return forcesWins_ && ticksSinceSpin_ < FORCED_SPIN_TICKS; }
    // Nothing is spun, shown or asked.
    bool isIdle() const;

  private:
    static constexpr int FORCED_SPIN_TICKS = 60;  // ticks

    void tapNext();
    engine::Ref<engine::Node> nextPageElement();
    void tap(const engine::Ref<engine::Node>& node);

    Game& game_;
    const bool forcesWins_;
    std::size_t spins_ = 0;
    std::size_t taps_ = 0;
    int idleTicks_ = 0;  // ticks without a spin
    int ticksSinceSpin_ = 0;
};

}  // namespace app
