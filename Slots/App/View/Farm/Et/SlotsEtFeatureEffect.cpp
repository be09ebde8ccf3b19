/*
 * Adds a star field and a series of comets to the effect layer during free spins. Each call of
 * showFeatureEffect first empties the layer, then starts the effects whose particle files exist.
 * addComets launches one comet and schedules its own next call as an action of the layer, so the
 * series lasts until those actions are stopped. The comets remove themselves after their flight.
 */
#include "Slots/App/View/Farm/Et/SlotsEtFeatureEffect.h"

#include <cmath>
#include <numbers>

#include "Slots/App/Controller/SlotsMachineFiles.h"
#include "Slots/App/View/Base/SlotsBaseGameView.h"
#include "Slots/App/View/Base/SlotsRoomWidgets.h"
#include "engine/particles/ParticleEmitter.h"

namespace slots {
namespace {

const bool registered = FeatureEffects::all().add<SlotsEtFeatureEffect>("SlotsEtFeatureEffect");

constexpr const char* STARS = "slots_particle_startfield.plist";
constexpr const char* COMET = "slots_particle_comet.plist";
constexpr int ABOVE_SKY = 10;
// Points that a comet moves vertically for each point to the left.
const float COMET_SLOPE = std::tan(20 * std::numbers::pi_v<float> / 180);

}  // namespace

void SlotsEtFeatureEffect::showFeatureEffect(bool isShow) {
    SlotsBaseFeatureEffect::showFeatureEffect(isShow);
    // Removing the children isn't enough: the timer of addComets belongs to the layer itself and
    // would go on adding comets after the free spins.
    delegate.featureEffectLayer->stopActions();
    delegate.featureEffectLayer->removeChildren();
    if (!isShow) return;
    const auto hasFile = [](const char* file) { return Engine::get().files().exists(machineResource(file)); };
    if (hasFile(STARS)) addStarField();
    if (hasFile(COMET)) addComets();
}

void SlotsEtFeatureEffect::addStarField() {
    const auto stars = create<ParticleEmitter>(machineResource(STARS));
    stars->setPosition(screenSize().width / 2, screenSize().height - 150);
    delegate.featureEffectLayer->add(stars, ABOVE_SKY);
}

void SlotsEtFeatureEffect::addComets() {
    addComet();
    // The pause is at least 1 second and a flight lasts at most 1, so comets hardly overlap.
    const double pause = Engine::get().random().whole(1, 5);
    delegate.featureEffectLayer->run(act::sequence({act::delay(pause), act::call([this] { addComets(); })}));
}

void SlotsEtFeatureEffect::addComet() {
    Random& random = Engine::get().random();
    const auto upTo400 = [&random](int minimum) { return static_cast<float>(random.whole(minimum, 400)); };
    const Point start{screenSize().width - upTo400(1), screenSize().height - upTo400(1)};
    // The path is 301 to 400 points wide. At 400, the slope of about 0.364 takes the comet some
    // 146 points down.
    const float distance = upTo400(301);
    const float size = random.whole(2, 3) * 0.1F;
    const double seconds = random.whole(6, 10) * 0.1;

    const auto comet = delegate.featureEffectLayer->add(create<Node>(), ABOVE_SKY);
    const auto tail = comet->add(create<ParticleEmitter>(machineResource(COMET)));
    tail->settings().follow = true;
    comet->setPosition(start);
    comet->setScale(0);
    comet->run(act::moveBy(seconds, {-distance, -distance * COMET_SLOPE}));
    // Growing, holding and shrinking take a third of the flight each, such as 0.3 seconds of 0.9.
    // The comet is thus removed as its move ends, when it has shrunk to nothing.
    comet->run(act::sequence({act::scaleTo(seconds / 3, size), act::delay(seconds / 3),
                              act::scaleTo(seconds / 3, 0), act::removeSelf()}));
}

}  // namespace slots
