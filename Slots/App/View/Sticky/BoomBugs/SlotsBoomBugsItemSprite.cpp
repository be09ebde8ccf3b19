#include "Slots/App/View/Sticky/BoomBugs/SlotsBoomBugsItemSprite.h"

#include <cmath>
#include <numbers>

#include "Slots/App/AppContext.h"
#include "host/widget/SlotsBoomBugsAction.h"

namespace slots {
namespace {
constexpr const char* LADYBIRD_SCRIPT = "_sticky";
enum Ladybird { FLYING = 1, LANDED = 2 };
constexpr double FLIGHT_SECONDS = 4.5;
constexpr float HIDDEN_MARGIN = 150;
}  // namespace

void SlotsBoomBugsItemSprite::runAddWildAnimation(Point endPos) {
    const Size screen = screenSize();
    setPosition(comesFromLeft ? -HIDDEN_MARGIN : screen.width + HIDDEN_MARGIN, screen.height / 2);
    playScript(LADYBIRD_SCRIPT, FLYING);
    const auto flight = host::SlotsBoomBugsAction::createInScript(
        FLIGHT_SECONDS, endPos, {0, 2 * screen.height}, {screen.width, 0}, Ease::sineOut());
    run(act::sequence({act::together({flight, rotateToDirection()}), act::rotateTo(0.2, 0),
                       act::call([this] { stickyWild(); })}));
    playSound("SlotsAudio_wild_fly");
}

Ref<Action> SlotsBoomBugsItemSprite::rotateToDirection() {
    return act::progress(FLIGHT_SECONDS, [this, last = position()](double) mutable {
        const Point movement = position() - last;
        last = position();
        if (std::hypot(movement.x, movement.y) > 0.5F)
            setRotation(std::atan2(movement.x, movement.y) * 180 / std::numbers::pi_v<float>);
    });
}

void SlotsBoomBugsItemSprite::stickyWild() {
    playScript(LADYBIRD_SCRIPT, LANDED);
    isSticking = false;
}

}  // namespace slots
