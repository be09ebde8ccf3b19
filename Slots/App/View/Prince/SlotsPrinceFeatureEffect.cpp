#include "Slots/App/Controller/SlotsMachineFiles.h"
#include "Slots/App/View/Base/SlotsBaseFeatureEffect.h"
#include "Slots/App/View/Base/SlotsBaseGameView.h"
#include "Slots/App/View/Base/SlotsRoomWidgets.h"
#include "engine/particles/ParticleEmitter.h"

namespace slots {
namespace {

constexpr int PARTICLES_Z = 10;
constexpr double REMOVE_DELAY_SECONDS = 8;  // until the last petal has fallen

// Free-spin effect with petals that fly in from both edges of the screen.
class SlotsPrinceFeatureEffect : public SlotsBaseFeatureEffect {
  public:
    using SlotsBaseFeatureEffect::SlotsBaseFeatureEffect;

  protected:
    void showFeatureEffect(bool isShow) override {
        for (const auto& particles : std::exchange(particleList_, {})) {
            particles->stop();
            particles->run(act::sequence({act::delay(REMOVE_DELAY_SECONDS), act::removeSelf()}));
        }
        const std::string petals = machineResource("particle.plist");
        if (!isShow || !Engine::get().files().exists(petals)) return;
        for (const float x : {0.0F, screenSize().width}) {
            const auto particles =
                delegate.featureEffectLayer->add(create<ParticleEmitter>(petals), PARTICLES_Z);
            particles->setPosition(x, screenSize().height / 2);
            particleList_.push_back(particles);
        }
    }

  private:
    std::vector<Ref<ParticleEmitter>> particleList_;
};

const bool registered = FeatureEffects::all().add<SlotsPrinceFeatureEffect>("SlotsPrinceFeatureEffect");

}  // namespace
}  // namespace slots
