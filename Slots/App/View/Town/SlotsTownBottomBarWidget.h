#pragma once

#include "Slots/App/View/Public/SlotsBottomBarWidget.h"

namespace slots {

// Sells reels where other machines sell lines, and the bonus bet where others have the highest bet.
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

    Ref<Sprite> reelRange_;  // which reels are played, from a change until the next spin
};

}  // namespace slots
