/*
 * Builds the spotlights and sparks once, in init, and leaves out those whose picture or particle
 * file is absent. The actions repeat forever, so the lights swing until the node is removed.
 */
#include "Slots/App/View/Camille/SlotsCamilleLights.h"

#include "Slots/App/Controller/SlotsMachineFiles.h"
#include "engine/particles/ParticleEmitter.h"

namespace slots {
namespace {
constexpr const char* LIGHT = "Slots_feature_light.png";
constexpr float BESIDE_SCREEN = 30;
constexpr float LIGHT_HEIGHT = 80;
constexpr float LIGHT_SCALE = 2;  // enlarges the picture, which is stored at half its size
constexpr float SPARKS_FROM_EDGE = 100;
constexpr float SPARKS_OVER_MIDDLE = 60;
}  // namespace

void SlotsCamilleLights::init() {
    addParticles();
    if (!Engine::get().pictures().hasFrame(LIGHT)) return;
    // Both lights swing by 45, from -15 to 30 and from 10 to -35, in opposite directions and with
    // equal timing.
    addLight(-1, -15, 30);
    addLight(1, 10, -35);
}

void SlotsCamilleLights::addParticles() {
    const std::string sparks = machineResource("particle_texture.plist");
    if (!Engine::get().files().exists(sparks)) return;
    const float width = screenSize().width;
    for (const float x : {SPARKS_FROM_EDGE, width - SPARKS_FROM_EDGE})
        add(create<ParticleEmitter>(sparks))->setPosition(x, screenSize().height / 2 + SPARKS_OVER_MIDDLE);
}

void SlotsCamilleLights::addLight(int side, float rest, float turned) {
    const auto light = add(create<Sprite>(LIGHT));
    light->setFlipX(side > 0);
    // The right light is flipped, so its anchor is mirrored too, from 0.1 to 0.9. Both then turn
    // about their lower outer corner.
    light->setAnchor(side < 0 ? 0.1F : 0.9F, 0.1F);
    light->setPosition(side < 0 ? -BESIDE_SCREEN : screenSize().width + BESIDE_SCREEN, LIGHT_HEIGHT);
    light->setScale(LIGHT_SCALE);
    light->setOpacity(200);
    light->setBlend(Blend::Add);
    light->setRotation(rest);
    light->run(act::forever(act::sequence(
        {act::delay(0.1), act::rotateTo(2, turned), act::delay(0.01), act::rotateTo(2, rest)})));
}

}  // namespace slots
