/*
 * Switches the screen between its normal look and that of free spins, in which fire takes the
 * place of sand. One flag drives it all: it goes to the base class and the table as it is, and to
 * the sand inverted.
 */
#include "Slots/App/View/Farm/Egypt/SlotsEgyptFeatureEffect.h"

#include "Slots/App/Controller/SlotsMachineFiles.h"
#include "Slots/App/StateAs.h"
#include "Slots/App/View/Base/SlotsRoomWidgets.h"
#include "Slots/App/View/Farm/Egypt/SlotsEgyptGameView.h"
#include "engine/particles/ParticleEmitter.h"

namespace slots {
namespace {
const bool registered = FeatureEffects::all().add<SlotsEgyptFeatureEffect>("SlotsEgyptFeatureEffect");
}

void SlotsEgyptFeatureEffect::showFeatureEffect(bool isShow) {
    SlotsBaseFeatureEffect::showFeatureEffect(isShow);
    viewAs<SlotsEgyptGameView>(delegate).showSand(!isShow);
    moveTablePos(isShow);
    // Cleared in both cases, so a repeated call with true doesn't stack a second set of fires.
    delegate.featureEffectLayer->removeChildren();
    if (!isShow) return;
    addFire("particle_bottomFire.plist", 30, 1);
    addFire("particle_fire.plist", 0, 10);
}

void SlotsEgyptFeatureEffect::addFire(const char* file, float y, int z) {
    const std::string path = machineResource(file);
    if (!Engine::get().files().exists(path)) return;
    delegate.featureEffectLayer->add(create<ParticleEmitter>(path), z)
        ->setPosition(screenSize().width / 2, y);
}

}  // namespace slots
