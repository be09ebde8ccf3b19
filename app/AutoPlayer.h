#pragma once

#include <cstddef>

#include "app/Game.h"

namespace app {

// Plays the machine that is open as a player does who wants to see everything: spins whenever he can, and
// leads himself through the pages.
class BusyPlayer {
  public:
    // forces: wins in every way in turn, so that free spins, bonus games and their pages come soon.
    BusyPlayer(Game& game, bool forces) : game_(game), forces_(forces) {}

    void tick();
    std::size_t spins() const { return spins_; }
    // The server tries for the win that was forced, which takes it long: nobody else has to wait for that.
    bool isWinSought() const { return forces_ && sinceSpin_ < ANSWERED_AFTER; }
    // Nothing is spun, shown or asked.
    bool rests() const;

  private:
    static constexpr int ANSWERED_AFTER = 60;  // ticks

    void press();
    engine::Ref<engine::Node> somethingOnThePage();
    void tap(const engine::Ref<engine::Node>& node);

    Game& game_;
    const bool forces_;
    std::size_t spins_ = 0;
    std::size_t taps_ = 0;
    int idle_ = 0;  // ticks without a spin
    int sinceSpin_ = 0;
};

}  // namespace app
