#pragma once

#include "Slots/App/View/Base/PushedWidget.h"
#include "Slots/App/View/Effect/SlotsItemRain.h"
#include "Slots/App/View/Effect/SlotsWinNumber.h"
#include "engine/particles/ParticleEmitter.h"

namespace slots {

// The big-win celebration: two words crash together, then the win is counted up among coins. A tap shows the
// whole win at once.
class SlotsBigWinWidget : public PushedWidget {
  public:
    explicit SlotsBigWinWidget(Chips win);

  protected:
    std::string getWidgetJsonName() const override { return "Slots/SlotsCommon/Slots_BigWin2"; }
    void loadUI() override;

  private:
    void rushIn(const char* name, float y);
    void scaleLight();
    void burstEcho(const char* name);
    void sweepLight();

    const Chips winValue_;
    Ref<SlotsWinNumber> chipsLabel_;
    Ref<SlotsItemRain> coinRainWidget_;
    Ref<ParticleEmitter> particles_;
};

}  // namespace slots
