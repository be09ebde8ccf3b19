#include "Slots/App/View/Sticky/Aladdin/SlotsAladdinFeatureEffect.h"

#include "Slots/App/Controller/SlotsMachineFiles.h"
#include "Slots/App/View/Base/SlotsBaseGameView.h"
#include "Slots/App/View/Base/SlotsRoomWidgets.h"
#include "engine/particles/ParticleEmitter.h"

namespace slots {
namespace {

const bool registered = FeatureEffects::all().add<SlotsAladdinFeatureEffect>("SlotsAladdinFeatureEffect");

constexpr const char* MOON_PICTURE = "Slots_moon.png";
constexpr int ABOVE_SCENERY_Z = 10;

Ref<Node> addEmitter(Node& parent, const char* file, Point place) {
    const std::string path = machineResource(file);
    if (!Engine::get().files().exists(path)) return nullptr;
    const auto emitter = parent.add(create<ParticleEmitter>(path), 1);
    emitter->setPosition(place);
    return emitter;
}

}  // namespace

void SlotsAladdinFeatureEffect::showFeatureBackGround(bool isShow) {
    if (!checkCanChangeBg()) return;
    delegate.setPlayerPanelVisibleWithChildren(!isShow);
    delegate.featureEffectLayer->setVisible(isShow);
    moveTablePos(isShow);
    if (isShow) {
        changeImg(true);
        showMoon();
        addParticles();
    } else {
        hideMoon();
        delegate.featureEffectLayer->removeChildren();
        if (const auto stars = std::exchange(stars_, nullptr)) stars->remove();
    }
}

// Converts a point of the screen to the coordinates of the background.
Point SlotsAladdinFeatureEffect::toSceneryPoint(float x, float y) const {
    return delegate.bg->toLocal(delegate.toWorld({x, y}));
}

void SlotsAladdinFeatureEffect::showMoon() {
    if (moon_ || !Engine::get().pictures().hasFrame(MOON_PICTURE)) return;
    const auto [width, height] = screenSize();
    moon_ = delegate.bg->add(create<Sprite>(MOON_PICTURE), ABOVE_SCENERY_Z);
    moon_->setAnchor(1, 1);
    moon_->setPosition(toSceneryPoint(width - moon_->size().width - 50, height / 2));
    moon_->run(act::sequence({act::delay(2), act::moveTo(4, toSceneryPoint(width, height + 100))}));
}

void SlotsAladdinFeatureEffect::hideMoon() {
    const auto moon = std::exchange(moon_, nullptr);
    if (!moon) {
        changeImg(false);
        return;
    }
    const auto [width, height] = screenSize();
    moon->stopActions();
    moon->run(act::sequence({act::moveTo(1, toSceneryPoint(width - moon->size().width, height / 2)),
                             act::call([this] {
                                 // Restores the normal background, unless new free spins have begun and
                                 // brought another moon.
                                 if (!moon_) changeImg(false);
                             }),
                             act::removeSelf()}));
}

void SlotsAladdinFeatureEffect::addParticles() {
    const auto [width, height] = screenSize();
    if (const auto smoke = addEmitter(*delegate.featureEffectLayer, "particle_smoke.plist", {width / 2, 0}))
        smoke->setRotation(260);
    stars_ = addEmitter(*delegate.bg, "Slots_particle_star.plist", toSceneryPoint(width / 2, height - 70));
}

}  // namespace slots
