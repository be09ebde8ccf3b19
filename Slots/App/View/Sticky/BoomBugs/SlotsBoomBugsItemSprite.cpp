#include "Slots/App/View/Sticky/BoomBugs/SlotsBoomBugsItemSprite.h"

#include <cmath>
#include <numbers>

#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsMachineConfig.h"
#include "Slots/App/View/Sticky/BoomBugs/SlotsBugPrank.h"
#include "host/widget/SlotsBoomBugsAction.h"

namespace slots {
namespace {
constexpr const char* LADYBIRD = "_sticky";
enum Ladybird { FLYING = 1, LANDED = 2 };
constexpr double LANDS = 4.7;
constexpr float BEYOND_THE_SCREEN = 150;
}  // namespace

// One lap round the reels. Then nobody sees her until she is blown out of her cell.
void SlotsBoomBugsItemSprite::runAddWildAnimation(Point endPos) {
    const Size screen = screenSize();
    const Point target = endPos + screen.center() + config().spinItemPosition;
    const auto fromSide = [&](float x) { return comesFromLeft ? -x : screen.width + x; };
    const Point start{fromSide(BEYOND_THE_SCREEN), screen.height / 2};
    const float farSide = fromSide(-1.25F * screen.width);
    setPosition(start);
    playScript(LADYBIRD, FLYING);
    const auto lap = host::SlotsBoomBugsAction::createInScript(
        PRANK_BEGINS, start, {farSide, 1.9F * screen.height}, {farSide, -0.75F * screen.height});
    run(act::sequence({act::together({lap, lookAhead()}), act::call([this, target] {
                           setRotation(0);
                           setPosition(target);
                       }),
                       act::delay(LANDS - PRANK_BEGINS), act::call([this] {
                           stickyWild();
                           onLanded();
                       })}));
    playSound("SlotsAudio_wild_fly");
}

Ref<Action> SlotsBoomBugsItemSprite::lookAhead() {
    return act::progress(PRANK_BEGINS, [this, last = position()](double) mutable {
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
