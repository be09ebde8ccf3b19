#include "app/AutoPlayer.h"

#include <algorithm>
#include <array>

#include "Slots/App/PlayState.h"
#include "app/StateReport.h"

namespace app {

using engine::Director;
using engine::Point;

void BusyPlayer::tick() {
    constexpr int PATIENCE = 60;  // ticks
    ++sinceSpin_;
    const auto state = slots::playState();
    if (state && !state->spinning && ++idle_ > PATIENCE) {
        idle_ = 0;
        press();
    }
    game_.play(Director::TICK);
}

bool BusyPlayer::rests() const {
    const auto state = slots::playState();
    return state && state->canPlay && touchableNamed(game_, "spin");
}

void BusyPlayer::press() {
    constexpr std::array WINS{"big", "freespin", "five", "bonus", "mega"};
    if (slots::playState()->canPlay) {
        if (forces_) game_.application().server().forceNext({WINS[spins_ % WINS.size()]});
        ++spins_;
        sinceSpin_ = 0;
    }
    const auto button = touchableNamed(game_, "spin");
    if (button) taps_ = 0;
    tap(button ? button : somethingOnThePage());
}

// A page lies over the spin button. Some want several taps, each on something else.
engine::Ref<engine::Node> BusyPlayer::somethingOnThePage() {
    constexpr std::array WAYS_OUT{"exit",  "settings", "head", "buyChips",
                                  "store", "paytable", "gift", "player"};
    auto nodes = game_.engine().director().touchables();
    std::erase_if(nodes, [&](const auto& node) { return std::ranges::count(WAYS_OUT, node->name()) > 0; });
    return nodes.empty() ? nullptr : nodes[taps_++ % nodes.size()];
}

void BusyPlayer::tap(const engine::Ref<engine::Node>& node) {
    Director& director = game_.engine().director();
    const auto spot = node ? director.touchSpot(*node) : std::nullopt;
    if (!spot) return;
    // Some things want to be put on the reels, and a large node has its targets drawn on it.
    const auto size = node->size();
    const auto share = [&](std::size_t prime) { return static_cast<float>(taps_ * prime % 100) / 100; };
    const bool isAnywhere = taps_ % 2 == 1;
    const Point from = isAnywhere ? node->toWorld({share(37) * size.width, share(61) * size.height}) : *spot;
    const Point to = taps_ / 7 % 2 == 1 ? engine::screenSize().center() : from;
    director.pointerDown(from);
    game_.play(3 * Director::TICK);
    director.pointerMove(to);
    game_.play(3 * Director::TICK);
    director.pointerUp(to);
}

}  // namespace app
