/*
 * Dresses a win page with the machine's hero and the light behind him, and lets him act while the
 * win is counted. dress() looks up the layout's named places, fills those it finds and returns the
 * hero, on whom rejoice(), marvel() and cheer() then work. His other faces are found by picture
 * name, and where one isn't drawn, the blink or the laugh is left out. Entrance and leaps both end
 * at position 0, 0 of his place and at scale 1, where endless breathing and swaying take over.
 */
#include "Slots/App/View/Effect/SlotsParty.h"

#include <algorithm>
#include <optional>
#include <string>

#include "Slots/App/View/Effect/LaughingFigure.h"
#include "Slots/App/View/Effect/SlotsItemRain.h"

namespace slots::SlotsParty {
namespace {

constexpr float RISE = 190;  // the hero grows from his feet, so far below his middle
constexpr double BURST_TIME = 1.6;
constexpr const char* HERO_PICTURE = "slots_party_hero.png";
constexpr const char* GLAD = "glad";
constexpr const char* SECOND_POSE = "glad2";
constexpr const char* SHUT = "shut";
constexpr float SHUT_SCALE = 2;  // it is drawn at half size
constexpr double BLINK_TIME = 0.12;
constexpr double MARVEL_TIME = 0.35;
constexpr double WONDER_TIME = 1;  // before it dawns upon him

// "slots_party_hero.png" -> "slots_party_hero_glad.png", where somebody has drawn it.
std::optional<std::string> faceOf(const Sprite& hero, const std::string& mood) {
    const std::string& picture = hero.picture();
    const std::string face = picture.substr(0, picture.rfind('.')) + "_" + mood + ".png";
    return Engine::get().pictures().hasFrame(face) ? std::optional(face) : std::nullopt;
}

// A place may have a figure of the layout's own; one with a glad face is made anew, so that it can laugh.
template <class Picture>
Ref<Sprite> put(Node& layout, const char* place, std::string picture) {
    const auto node = layout.findByName(place);
    if (!node) return nullptr;
    node->setCascadeOpacity(true);
    if (!node->children().empty()) {
        const auto own = std::dynamic_pointer_cast<Sprite>(node->children().front());
        // A figure without a glad face stays as the layout has it. A first child that is no Sprite
        // gives null, and the place is then left alone.
        if (!own || !faceOf(*own, GLAD)) return own;
        picture = own->picture();
        own->remove();
    }
    return Engine::get().pictures().hasFrame(picture) ? node->add(create<Picture>(picture)) : nullptr;
}

// Narrow screens cut the figure at one edge: it shrinks, with its other side and its feet where they were.
// Pages open to their full size.
void keepOnScreen(Node& place, const Sprite& hero) {
    Node* const page = place.parent();
    if (!page || !hero.frame()) return;
    // The page may still be tiny as it opens, so it is measured at scale 1 and gets its own scale
    // back before anything else happens.
    const float shownAt = page->scaleX();
    page->setScale(1);
    const Rect drawn = hero.frame()->trimmed;
    const Point leftFoot = Point{drawn.x, drawn.y} - hero.size().center();
    const Point rightFoot = leftFoot + Point{drawn.width, 0};
    const float left = place.toWorld(leftFoot).x;
    const float right = place.toWorld(rightFoot).x;
    page->setScale(shownAt);
    const float seen = std::min(right, screenSize().width) - std::max(left, 0.0F);
    // The part of the width that is on the screen: from -100 to 300 on a screen 1000 wide, 300 of
    // 400 are seen, which gives 0.75.
    const float fits = seen / (right - left);
    if (right <= left || fits >= 1) return;
    // The foot on the uncut side is the fixed point. Shrinking by "fits" draws it towards the
    // place's origin by 1 - fits of its distance, and the shift adds just that much.
    const Point rest = left < 0 ? rightFoot : leftFoot;
    place.setPosition(place.position() + rest * (place.scaleX() * (1 - fits)));
    place.setScale(place.scaleX() * fits);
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

// How far he can stretch from his feet before his head leaves the screen.
float highest(const Sprite& hero) {
    if (!hero.frame() || !hero.parent()) return 1;
    const Rect drawn = hero.frame()->trimmed;
    const auto heightOf = [&hero](float y) {
        return hero.parent()->toWorld({0, y - hero.size().height / 2}).y;
    };
    const float feet = heightOf(drawn.y);
    // Room above the feet divided by his height: with feet at 100, head at 500 and a screen 640
    // high, 540 / 400 allows 1.35. It is measured in the parent's space, so his own scale at the
    // moment doesn't count.
    return std::max(1.0F, (screenSize().height - feet) / (heightOf(drawn.y + drawn.height) - feet));
}

// Most heroes are busts: they shoot up, but what they end in stays hidden where it is.
Ref<Action> leap(const Sprite& hero, float stretch, float growth) {
    // The growth of his place uses up part of the room: with 1.35 to the screen's edge and a
    // growth of 1.14, a stretch of 1.22 is cut to about 1.18. The upper bound must be at least 1
    // for clamp to be valid.
    stretch = std::clamp(highest(hero) / growth, 1.0F, stretch);
    const float feet = hero.frame() ? hero.size().height / 2 - hero.frame()->trimmed.y : 0;
    const auto to = [feet](double time, float x, float y) {
        // Scaling works from the middle, so he is lifted by what the feet would sink: 200 below
        // the middle and stretched to 1.22, he goes up 44. moveTo counts from 0, 0, where he has
        // to stand before he leaps.
        return act::together(
            {act::scaleTo(time, x, y, Ease::out()), act::moveTo(time, {0, feet * (y - 1)}, Ease::out())});
    };
    return act::sequence(
        {to(0.08, 1.06F, 0.94F), to(0.24, 1, stretch), to(0.18, 1.05F, 0.95F), to(0.16, 1, 1)});
}

// The same figure with closed eyes lies over it now and then.
void blink(Sprite& hero) {
    const auto face = faceOf(hero, SHUT);
    if (!face) return;
    const auto shut = hero.add(create<Sprite>(*face));
    shut->setName(SHUT);
    shut->setPosition(hero.size().center());
    shut->setScale(SHUT_SCALE);
    shut->setVisible(false);
    hero.setCascadeOpacity(true);
    // Holds a plain reference, as this runs in the node's own action: a Ref there would let the
    // node keep itself alive.
    const auto show = [&shut = *shut](bool isShut) {
        return act::call([&shut, isShut] { shut.setVisible(isShut); });
    };
    const auto once = [show](double after) {
        return act::sequence({act::delay(after), show(true), act::delay(BLINK_TIME), show(false)});
    };
    // The short third pause makes a double blink; the whole round takes 3.72 seconds.
    shut->run(act::forever(act::sequence({once(1.3), once(1.9), once(0.16)})));
}

void laugh(Sprite& hero) {
    const auto face = faceOf(hero, GLAD);
    if (!face) return;
    // The closed eyes belong to the plain face and would go on blinking over the glad one.
    if (const auto shut = hero.findByName(SHUT)) shut->remove();
    const auto figure = dynamic_cast<LaughingFigure*>(&hero);
    if (!figure) return hero.setPicture(*face);
    std::vector poses{*face};
    if (const auto second = faceOf(hero, SECOND_POSE)) poses.push_back(*second);
    figure->laugh(std::move(poses));
}

// Whirls round, then sways with the sea.
Ref<Action> spin() {
    const auto by = [](float degrees) { return act::rotateBy(2.4, degrees, Ease::sineInOut()); };
    // The swings of -14 and 14 degrees cancel out, so the wheel doesn't drift however long the
    // page is open.
    return act::sequence(
        {act::rotateBy(2, 900, Ease::out()), act::forever(act::sequence({by(-14), by(14)}))});
}

void burst(Node& place) {
    const auto rain = place.add(create<SlotsItemRain>(SlotsItemRain::Piece::Coin));
    rain->isRain = false;
    rain->setPosition(Point{} - screenSize().center());
    rain->startRain();
    rain->run(act::sequence({act::delay(BURST_TIME), act::call([rain = rain.get()] { rain->stopRain(); })}));
}

Ref<Action> live(Node& hero) {
    // The loops start from a call because neither of them ends: in a sequence the second would
    // never get its turn. Started on the hero himself, they run side by side, and his
    // stopActions() ends both.
    return act::call([&hero] {
        hero.run(breathe());
        hero.run(sway());
    });
}

}  // namespace

Ref<Sprite> dress(Node& layout, double delay, bool hasCoins) {
    if (const auto ground = layout.findByName("ground")) {
        ground->setCascadeOpacity(true);
        ground->setOpacity(0);
        ground->run(act::fadeIn(0.15));
    }
    if (const auto rays = put<Sprite>(layout, "rays", "slots_party_rays.png")) {
        rays->setBlend(Blend::Add);
        rays->setScale(0);
        // Opening and turning are separate actions, as the turning has no end and begins without
        // the delay.
        rays->run(act::sequence({act::delay(delay), act::scaleTo(0.5, 1, Ease::backOut())}));
        rays->run(act::forever(act::rotateBy(24, 360)));
    }
    if (const auto wheel = layout.findByName("wheel")) wheel->run(spin());
    if (const auto place = layout.findByName("burst"); place && hasCoins) burst(*place);
    if (const auto coins = layout.findByName("coins")) {  // that he stands behind
        coins->setScale(0);
        coins->run(act::sequence({act::delay(delay), act::scaleTo(0.3, 1, Ease::backOut())}));
    }
    const auto hero = put<LaughingFigure>(layout, "hero", HERO_PICTURE);
    if (!hero) return nullptr;
    blink(*hero);
    keepOnScreen(*hero->parent(), *hero);
    hero->setScale(0);
    // He begins with his middle where his feet will be. Scale and position share time and ease, so
    // he grows out of that point, and the rise brings him to 0, 0.
    hero->setPosition(0, -RISE);
    hero->run(act::sequence(
        {act::delay(delay),
         act::together({act::scaleTo(0.4, 1, Ease::backOut()), act::moveBy(0.4, {0, RISE}, Ease::backOut())}),
         live(*hero)}));
    return hero;
}

void rejoice(Sprite& hero) {
    // Until this second has passed he keeps his plain face, unless marvel() or cheer() makes him
    // laugh earlier.
    hero.after(WONDER_TIME, [&hero] { laugh(hero); });
}

void marvel(Sprite& hero, std::optional<std::size_t> pose) {
    const auto figure = dynamic_cast<LaughingFigure*>(&hero);
    if (figure && figure->hasPoses()) return pose ? figure->strike(*pose) : figure->strike();
    // The plain picture is the wide-eyed look between two laughs; laugh() brings the glad face
    // back, if there is one.
    hero.setPicture(HERO_PICTURE);
    hero.after(MARVEL_TIME, [&hero] { laugh(hero); });
}

void cheer(Sprite& hero, float growth) {
    laugh(hero);
    if (const auto figure = dynamic_cast<LaughingFigure*>(&hero)) figure->strike();
    // Breathing, swaying or an unfinished entrance would pull at the same scale and position as
    // the leaps. Position and rotation are then put back by hand, since a stopped action leaves
    // them wherever they were.
    hero.stopActions();
    hero.setPosition(0, 0);
    hero.setRotation(0);
    hero.run(act::sequence({leap(hero, 1.22F, growth), leap(hero, 1.12F, growth), live(hero)}));
}

void flash(Sprite& word) {
    // A copy in additive blend lies exactly over the word and removes itself once it has faded, so
    // the word itself is unchanged.
    const auto light = word.add(create<Sprite>(word.picture()));
    light->setPosition(word.size().center());
    light->setBlend(Blend::Add);
    light->run(act::sequence({act::delay(0.08), act::fadeOut(0.55), act::removeSelf()}));
}

void pulse(Node& node, float by, double seconds) {
    // Each beat ends at scale 1, not at the scale the node had before; one that must keep another
    // size needs a parent to carry it.
    node.run(act::forever(act::sequence({act::scaleTo(seconds / 2, by, Ease::sineInOut()),
                                         act::scaleTo(seconds / 2, 1, Ease::sineInOut())})));
}

}  // namespace slots::SlotsParty
