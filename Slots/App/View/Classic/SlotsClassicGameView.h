#pragma once

#include "Slots/App/View/Base/SlotsBaseGameView.h"

namespace engine {
class ParticleEmitter;
}

namespace slots {

// Machine screen of the classic machine with three reels. The player chooses the kind of free spins, during
// which it snows.
class SlotsClassicGameView : public SlotsBaseGameView {
  public:
    void checkFreespin() override;

  protected:
    Ref<SlotsSpinItemsWidget> createSpinItemsView() override;
    void addFreespinStartFlow() override;

  private:
    struct FlakeSizes {
        double startSize, startSizeVariance, endSize, endSizeVariance;
    };
    Ref<ParticleEmitter> createSnow(const FlakeSizes& flakes);
    void playSnowEffect1();
    void playSnowEffect2();
    void stopSnowEffects();

    Ref<ParticleEmitter> snowEffect1_, snowEffect2_;  // small and large flakes during free spins
};

}  // namespace slots
