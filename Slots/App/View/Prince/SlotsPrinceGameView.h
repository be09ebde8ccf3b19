#pragma once

#include "Slots/App/View/TallSymbols/SlotsTallSymbolGameView.h"

namespace slots {

// The kingdom on its wedding day: princes and princesses who stand side by side marry and turn wild. When
// free spins are won, everybody celebrates until the ground shakes.
class SlotsPrinceGameView : public SlotsTallSymbolGameView {
  public:
    void receiveResult() override;
    void spinCompleted(bool isTimeout = false) override;

    // What stands in the kingdom all the time, where the room has it; away during the celebration.
    void showFeaturePanel(bool isShow);

  protected:
    void loadUI() override;
    Ref<SlotsSpinItemsWidget> createSpinItemsView() override;
    Ref<PushedWidget> createScatterEffectWidget() override;
    void stopItemWinEffect() override;

  private:
    void playItemsFeatureAnimation();
    void handleEffectMoment(const std::string& moment);

    Ref<Panel> princeFeaturePanel_;
};

}  // namespace slots
