#pragma once

#include "Slots/App/View/Public/SlotsBottomBarWidget.h"

namespace slots {

// Bottom bar on which the player buys reels instead of lines, and the bonus bet replaces the button for the
// highest bet.
class SlotsTownBottomBarWidget : public SlotsBottomBarWidget {
  public:
    using SlotsBottomBarWidget::SlotsBottomBarWidget;
    void startSpin() override;
    void setButtonEnabled(bool isEnabled) override;

  protected:
    void loadUI() override;
    void showBetLines(bool isShown) override;
    void onBetMax() override;

  private:
    void clearBetLines();
    void showBonusBet(bool isActive);
    void placeTitle(bool isRaised);

    Ref<Sprite> reelRange_;  // shows the played reels after a change, until the next spin
};

}  // namespace slots
