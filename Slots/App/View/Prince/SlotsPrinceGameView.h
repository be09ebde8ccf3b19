#pragma once

#include "Slots/App/View/TallSymbols/SlotsTallSymbolGameView.h"

namespace slots {

// Machine screen of the royal wedding: adjacent princes and princesses marry and become wild. Won free spins
// start a celebration that shakes the screen.
class SlotsPrinceGameView : public SlotsTallSymbolGameView {
  public:
    void receiveResult() override;
    void spinCompleted(bool isTimeout = false) override;

    // Shows or hides the permanent decoration of the machine, if it has one. The celebration hides it in its
    // first part.
    void showFeaturePanel(bool isShow);

  protected:
    void loadUI() override;
    Ref<SlotsSpinItemsWidget> createSpinItemsView() override;
    Ref<PushedWidget> createScatterEffectWidget() override;
    void stopItemWinEffect() override;

  private:
    void playItemsFeatureAnimation();
    void handleEffectEvent(const std::string& event);

    Ref<Panel> princeFeaturePanel_;
};

}  // namespace slots
