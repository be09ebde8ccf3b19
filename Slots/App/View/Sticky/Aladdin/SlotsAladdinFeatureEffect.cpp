#include "Slots/App/View/Sticky/Aladdin/SlotsAladdinFeatureEffect.h"

#include "Slots/App/Controller/SlotsMachineFiles.h"
#include "Slots/App/View/Base/SlotsBaseGameView.h"
#include "Slots/App/View/Base/SlotsRoomWidgets.h"
#include "engine/particles/ParticleEmitter.h"

namespace slots {
namespace {

const bool registered = FeatureEffects::all().add("SlotsAladdinFeatureEffect", [](SlotsBaseGameView& view) {
    return create<SlotsAladdinFeatureEffect>(view);
});

constexpr const char* MOON = "Slots_moon.png";
constexpr int OVER_SCENERY = 10;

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
    for (Ref<Node>* particles : {&smoke_, &stars_})
        if (const auto old = std::exchange(*particles, nullptr)) old->remove();
    if (isShow) {
        changePictures(true);
        raiseMoon();
        addParticles();
    } else {
        sinkMoon();
    }
}

void SlotsAladdinFeatureEffect::raiseMoon() {
    if (moon_ || !Engine::get().pictures().hasFrame(MOON)) return;
    const Size screen = screenSize();
    moon_ = delegate.bg->add(create<Sprite>(MOON), OVER_SCENERY);
    moon_->setAnchor(1, 1);
    moon_->setPosition(
        delegate.bg->toLocal(delegate.toWorld({screen.width - moon_->size().width - 50, screen.height / 2})));
    moon_->run(act::sequence({act::delay(2), act::moveTo(4, delegate.bg->toLocal(delegate.toWorld(
                                                                {screen.width, screen.height + 100})))}));
}

void SlotsAladdinFeatureEffect::sinkMoon() {
    const auto moon = std::exchange(moon_, nullptr);
    if (!moon) {
        changePictures(false);
        return;
    }
    const Size screen = screenSize();
    const Point below =
        delegate.bg->toLocal(delegate.toWorld({screen.width - moon->size().width, screen.height / 2}));
    moon->stopActions();
    moon->run(act::sequence({act::moveTo(1, below), act::call([this] {
                                 if (!moon_) changePictures(false);
                             }),
                             act::removeSelf()}));
}

void SlotsAladdinFeatureEffect::addParticles() {
    const Size screen = screenSize();
    smoke_ = addEmitter(*delegate.featureEffectLayer, "particle_smoke.plist", {screen.width / 2, 0});
    if (smoke_) smoke_->setRotation(260);
    stars_ = addEmitter(*delegate.bg, "Slots_particle_star.plist",
                        delegate.bg->toLocal(delegate.toWorld({screen.width / 2, screen.height - 70})));
}

}  // namespace slots
