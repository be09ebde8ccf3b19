/*
 * Sets a page's own nodes moving: enterHero() brings the hero in and cheer() lets him leap, and
 * both end by starting the same breathing and swaying. openRays() and pulse() work on any node and
 * share no state with them.
 */
#include "Slots/App/View/Effect/SlotsPartyMotions.h"

namespace slots::SlotsPartyMotions {
namespace {

constexpr float RISE = 60;

// Heavy below, light above: it stands on its feet.
Ref<Action> breathe() {
    const auto to = [](float x, float y) { return act::scaleTo(0.7, x, y, Ease::sineInOut()); };
    return act::forever(act::sequence({to(1.025F, 0.975F), to(0.985F, 1.03F)}));
}

Ref<Action> sway() {
    const auto to = [](float degrees) { return act::rotateTo(1.1, degrees, Ease::sineInOut()); };
    return act::forever(act::sequence({to(3), to(-3)}));
}

Ref<Action> leap(float height) {
    // He crouches, shoots up, falls and lands squashed. The two moves cancel out, so he lands at
    // the height he left.
    return act::sequence({act::scaleTo(0.1, 1.14F, 0.84F, Ease::out()),
                          act::together({act::scaleTo(0.16, 0.94F, 1.12F, Ease::out()),
                                         act::moveBy(0.2, {0, height}, Ease::out())}),
                          act::moveBy(0.18, {0, -height}, Ease::in()),
                          act::scaleTo(0.08, 1.12F, 0.86F, Ease::out()),
                          act::scaleTo(0.16, 1, Ease::backOut())});
}

void live(Node& hero) {
    hero.run(breathe());
    hero.run(sway());
}

}  // namespace

void enterHero(Node& hero, double delay) {
    hero.setScale(0);
    // Lowered from wherever the layout has him, so that the equal rise ends exactly there.
    hero.setPosition(hero.position() - Point{0, RISE});
    hero.run(act::sequence(
        {act::delay(delay),
         act::together({act::scaleTo(0.4, 1, Ease::backOut()), act::moveBy(0.4, {0, RISE}, Ease::backOut())}),
         act::call([&hero] { live(hero); })}));
}

void cheer(Node& hero) {
    // Without this the endless breathing and swaying would go on during the leaps, and live()
    // would start them a second time.
    hero.stopActions();
    hero.setRotation(0);
    hero.run(act::sequence({leap(70), leap(34), act::call([&hero] { live(hero); })}));
}

void openRays(Node& rays, double delay) {
    // Read before the scale goes to 0, so that the rays open to the layout's size.
    const float size = rays.scaleX();
    rays.setScale(0);
    rays.run(act::sequence({act::delay(delay), act::scaleTo(0.5, size, Ease::backOut())}));
    rays.run(act::forever(act::rotateBy(24, 360)));
}

void pulse(Node& node, float by, double seconds) {
    node.run(act::forever(act::sequence({act::scaleTo(seconds / 2, by, Ease::sineInOut()),
                                         act::scaleTo(seconds / 2, 1, Ease::sineInOut())})));
}

}  // namespace slots::SlotsPartyMotions
