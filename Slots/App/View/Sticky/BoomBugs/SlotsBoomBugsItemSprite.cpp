#include "Slots/App/View/Sticky/BoomBugs/SlotsBoomBugsItemSprite.h"

#include <cmath>
#include <numbers>

#include "Slots/App/AppContext.h"
#include "host/widget/SlotsBoomBugsAction.h"

namespace slots {
namespace {
constexpr const char* LADYBIRD = "_sticky";
enum Ladybird { FLYING = 1, LANDED = 2 };
constexpr double FLIGHT = 4.5;
constexpr float BEYOND_THE_SCREEN = 150;
}  // namespace

void SlotsBoomBugsItemSprite::runAddWildAnimation(Point endPos) {
    const Size screen = screenSize();
    setPosition(comesFromLeft ? -BEYOND_THE_SCREEN : screen.width + BEYOND_THE_SCREEN, screen.height / 2);
    playScript(LADYBIRD, FLYING);
    const auto flight = host::SlotsBoomBugsAction::createInScript(FLIGHT, endPos, {0, 2 * screen.height},
                                                                  {screen.width, 0}, Ease::sineOut());
    run(act::sequence(
        {act::together({flight, lookAhead()}), act::rotateTo(0.2, 0), act::call([this] { stickyWild(); })}));
    playSound("SlotsAudio_wild_fly");
}

Ref<Action> SlotsBoomBugsItemSprite::lookAhead() {
    return act::progress(FLIGHT, [this, last = position()](double) mutable {
        const Point way = position() - last;
        last = position();
        if (std::hypot(way.x, way.y) > 0.5F)
            setRotation(std::atan2(way.x, way.y) * 180 / std::numbers::pi_v<float>);
    });
}

void SlotsBoomBugsItemSprite::stickyWild() {
    playScript(LADYBIRD, LANDED);
    isSticking = false;
}

}  // namespace slots
