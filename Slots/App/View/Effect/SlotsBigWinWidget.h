#pragma once

#include "Slots/App/View/Base/PushedWidget.h"
#include "Slots/App/View/Effect/SlotsItemRain.h"
#include "Slots/App/View/Effect/SlotsPartyShow.h"
#include "Slots/App/View/Effect/SlotsWinNumber.h"
#include "engine/particles/ParticleEmitter.h"

namespace slots {

// The big-win celebration: two words crash together beside the machine's hero, and the win is counted up amid
// coins. A tap shows the whole win at once.
class SlotsBigWinWidget : public PushedWidget {
  public:
    explicit SlotsBigWinWidget(Chips win);
    void onExit() override;
    void tick(double dt) override;

  protected:
    std::string getWidgetJsonName() const override { return "Slots/SlotsCommon/Slots_BigWin2"; }
    void loadUI() override;

  private:
    void fitPage();
    void wearLetters(const std::string& word, const SlotsPartyShow::Place& at, float groupY);
    void addSum();
    void addCoins();
    void rushIn(const char* name, float y);
    void scaleLight();
    void burstEcho(const char* name);
    void sweepLight();
    void punchSum();
    void jolt();
    void stopRain();

    const Chips winValue_;
    Ref<SlotsWinNumber> chipsLable_;
    Ref<Node> sum_;  // the number on its plate
    Ref<SlotsItemRain> coinRainWidget_;
    Ref<ParticleEmitter> particles_;
    Ref<SlotsPartyShow> show_;
    bool canAddChips_ = false;
    bool chipsAdding_ = false;
};

}  // namespace slots
