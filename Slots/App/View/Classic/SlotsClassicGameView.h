#pragma once

#include "Slots/App/View/Base/SlotsBaseGameView.h"

namespace engine {
class ParticleEmitter;
class Skeleton;
}  // namespace engine

namespace slots {

// The machine of old: three reels and a lever. The player chooses his free spins, in which it snows.
class SlotsClassicGameView : public SlotsBaseGameView {
  public:
    void onEnter() override;
    void startSpin() override;
    void checkFreespin() override;
    void changeFreeSpinBg(bool isFreeSpin) override;

  protected:
    void loadBg() override;
    Ref<SlotsSpinItemsWidget> createSpinItemsView() override;
    void addFreespinStartFlow() override;

  private:
    struct Flakes {
        double startSize, startSizeVariance, endSize, endSizeVariance;
    };
    Ref<ParticleEmitter> letItSnow(const Flakes& flakes);
    void showChoice(bool isShown);
    void playSnowEffects();
    void stopSnowEffects();

    Ref<Skeleton> lever_;
    Ref<ParticleEmitter> snowEffect1_, snowEffect2_;  // in free spins: small flakes and large ones
};

}  // namespace slots
