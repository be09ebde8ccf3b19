#include "Slots/App/View/Effect/SlotsParty.h"

#include "Slots/App/View/Effect/SlotsItemRain.h"

namespace slots::SlotsParty {
namespace {

constexpr float RISE = 60;  // the hero comes up from so far below
constexpr double BURST_TIME = 1.6;

// A place may have a figure of the layout's own.
Ref<Sprite> put(Node& layout, const char* place, const char* picture) {
    const auto node = layout.findByName(place);
    if (!node) return nullptr;
    node->setCascadeOpacity(true);
    if (!node->children().empty()) return std::dynamic_pointer_cast<Sprite>(node->children().front());
    return Engine::get().pictures().hasFrame(picture) ? node->add(create<Sprite>(picture)) : nullptr;
}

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
    return act::sequence({act::scaleTo(0.1, 1.14F, 0.84F, Ease::out()),
                          act::together({act::scaleTo(0.16, 0.94F, 1.12F, Ease::out()),
                                         act::moveBy(0.2, {0, height}, Ease::out())}),
                          act::moveBy(0.18, {0, -height}, Ease::in()),
                          act::scaleTo(0.08, 1.12F, 0.86F, Ease::out()),
                          act::scaleTo(0.16, 1, Ease::backOut())});
}

void burst(Node& place) {
    const auto rain = place.add(create<SlotsItemRain>(SlotsItemRain::Piece::Coin));
    rain->isRain = false;
    rain->setPosition(Point{} - screenSize().center());
    rain->startRain();
    rain->run(act::sequence({act::delay(BURST_TIME), act::call([rain = rain.get()] { rain->stopRain(); })}));
}

Ref<Action> live(Node& hero) {
    return act::call([&hero] {
        hero.run(breathe());
        hero.run(sway());
    });
}

}  // namespace

Ref<Node> dress(Node& layout, double delay) {
    if (const auto rays = put(layout, "rays", "slots_party_rays.png")) {
        rays->setBlend(Blend::Add);
        rays->setScale(0);
        rays->run(act::sequence({act::delay(delay), act::scaleTo(0.5, 1, Ease::backOut())}));
        rays->run(act::forever(act::rotateBy(24, 360)));
    }
    if (const auto place = layout.findByName("burst")) burst(*place);
    if (const auto coins = layout.findByName("coins")) {  // that he stands behind
        coins->setScale(0);
        coins->run(act::sequence({act::delay(delay), act::scaleTo(0.3, 1, Ease::backOut())}));
    }
    const auto hero = put(layout, "hero", "slots_party_hero.png");
    if (!hero) return nullptr;
    hero->setScale(0);
    hero->setPosition(0, -RISE);
    hero->run(act::sequence(
        {act::delay(delay),
         act::together({act::scaleTo(0.4, 1, Ease::backOut()), act::moveBy(0.4, {0, RISE}, Ease::backOut())}),
         live(*hero)}));
    return hero;
}

void cheer(Node& hero) {
    hero.stopActions();
    hero.setPosition(0, 0);
    hero.setRotation(0);
    hero.run(act::sequence({leap(70), leap(34), live(hero)}));
}

void pulse(Node& node, float by, double seconds) {
    node.run(act::forever(act::sequence({act::scaleTo(seconds / 2, by, Ease::sineInOut()),
                                         act::scaleTo(seconds / 2, 1, Ease::sineInOut())})));
}

}  // namespace slots::SlotsParty
