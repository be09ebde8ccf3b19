#include "app/AutoPlayer.h"

#include <algorithm>
#include <array>

#include "Slots/App/PlayState.h"
#include "app/StateReport.h"

namespace app {

using engine::Director;
using engine::Point;

void AutoPlayer::tick() {
    constexpr int MAX_IDLE_TICKS = 60;
    ++ticksSinceSpin_;
    const auto state = slots::playState();
    if (state && !state->spinning && ++idleTicks_ > MAX_IDLE_TICKS) {
        idleTicks_ = 0;
        tapNext();
    }
    game_.play(Director::TICK);
}

bool AutoPlayer::isIdle() const {
    const auto state = slots::playState();
    return state && state->canPlay && findTappableByName(game_, "spin");
}

void AutoPlayer::tapNext() {
    constexpr std::array FORCED_OUTCOMES{"big", "freespin", "five", "bonus", "mega"};
    if (slots::playState()->canPlay) {
        if (forcesWins_)
            game_.application().server().forceNextSpin({FORCED_OUTCOMES[spins_ % FORCED_OUTCOMES.size()]});
        ++spins_;
        ticksSinceSpin_ = 0;
    }
    const auto button = findTappableByName(game_, "spin");
    if (button) taps_ = 0;
    tap(button ? button : nextPageElement());
}

// Returns a node to tap while the spin button takes no taps. Tries the nodes in turn, as some pages need
// several taps.
engine::Ref<engine::Node> AutoPlayer::nextPageElement() {
    constexpr std::array IGNORED_BUTTONS{"exit",  "settings", "head", "buyChips",
                                         "store", "paytable", "gift", "player"};
    auto nodes = game_.engine().director().findTappable();
    std::erase_if(nodes,
                  [&](const auto& node) { return std::ranges::count(IGNORED_BUTTONS, node->name()) > 0; });
    return nodes.empty() ? nullptr : nodes[taps_++ % nodes.size()];
}

void AutoPlayer::tap(const engine::Ref<engine::Node>& node) {
    Director& director = game_.engine().director();
    const auto spot = node ? director.findTapPoint(*node) : std::nullopt;
    if (!spot) return;
    // Chooses the point to tap: every other tap hits a varying point, as large nodes may have several targets
    // drawn on them. Some taps drag to the middle, for symbols that have to be placed on the reels.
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
