/*
 * Switches the farm between its normal look and its free-spin look. The work goes through
 * showFeatureEffect, which sets the roof, barn and crop, removes earlier decorations and adds new
 * ones only when the effect is turned on, so repeated calls do not pile them up. The lamps are
 * children of the game view and are tracked in lamps_ for their removal. The cover and the
 * particles belong to the effect layer and go when its children are removed.
 */
#include "Slots/App/View/Farm/SlotsFarmFeatureEffect.h"

#include "Slots/App/Controller/SlotsMachineFiles.h"
#include "Slots/App/StateAs.h"
#include "Slots/App/View/Base/SlotsRoomWidgets.h"
#include "Slots/App/View/Farm/SlotsFarmGameView.h"
#include "Slots/App/View/Farm/SlotsFarmUserJackpotSprite.h"
#include "engine/particles/ParticleEmitter.h"

namespace slots {
namespace {
const bool registered = FeatureEffects::all().add<SlotsFarmFeatureEffect>("SlotsFarmFeatureEffect");
}

SlotsFarmGameView& SlotsFarmFeatureEffect::farmView() const {
    return viewAs<SlotsFarmGameView>(delegate);
}

void SlotsFarmFeatureEffect::showFeatureEffect(bool isShow) {
    SlotsBaseFeatureEffect::showFeatureEffect(isShow);
    farmView().imgRoof->setVisible(!isShow);
    farmView().placeBarn(isShow);
    farmView().userJackpotSprite->setVisible(!isShow && !delegate.isTournament());
    for (const auto& lamp : lamps_) lamp->remove();
    lamps_.clear();
    delegate.featureEffectLayer->removeChildren();
    if (!isShow) return;
    addLamps();
    addCover();
    addFreeSpinParticle();
}

void SlotsFarmFeatureEffect::addLamps() {
    for (const bool isLeft : {true, false}) {
        const auto lamp =
            delegate.add(create<Sprite>("Slots_farm_freespin_light.png"), SlotsWidgetZIndex::Background + 1);
        const float halfWidth = lamp->size().width / 2;
        lamp->setAnchor(0.5F, 1);
        // With the anchor at the middle of the upper edge, the lamp hangs from this point and
        // swings around it.
        lamp->setPosition(isLeft ? halfWidth : screenSize().width - halfWidth, screenSize().height - 50);
        // The turns add up to zero (20 - 40 + 20), so the lamp does not drift from cycle to cycle.
        lamp->run(act::forever(
            act::sequence({act::rotateBy(0.5, 20), act::rotateBy(1, -40), act::rotateBy(0.5, 20)})));
        lamps_.push_back(lamp);
    }
}

void SlotsFarmFeatureEffect::addCover() {
    const std::string path = machineResource("Slots_freespin_cover.png");
    if (!Engine::get().files().exists(path)) return;
    // Stretches the picture to the screen's width. It is a narrow strip with a vertical gradient.
    const auto cover = delegate.featureEffectLayer->add(create<Sprite>(path));
    cover->setPosition(screenSize().center());
    // Only the width is stretched: a strip 10 wide on a screen 1000 wide gets the factor 100, and
    // its height stays as drawn.
    cover->setScale(screenSize().width / cover->size().width, 1);
}

void SlotsFarmFeatureEffect::addFreeSpinParticle() {
    const std::string path = machineResource("Slots_freespin_particle.plist");
    if (!Engine::get().files().exists(path)) return;
    const auto stars = delegate.featureEffectLayer->add(create<ParticleEmitter>(path), 10);
    stars->setPosition(screenSize().width / 2, screenSize().height);
}

}  // namespace slots
