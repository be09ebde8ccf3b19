#pragma once

#include "Common/Widget/ScopedLocalizedPictures.h"
#include "Slots/App/View/Public/SlotsRoomBottomBar.h"

namespace slots {

class KZBottomBarView;

// The bottom bar in machines of the themed worlds: one bet for all lines, win, high-roller mode and the spin
// button.
class KZRoomBottomBarView : public SlotsRoomBottomBar {
  public:
    // bar: the elements that halls and machines share.
    KZRoomBottomBarView(SlotsBaseGameView& gameView, Ref<KZBottomBarView> bar);
    void init() override;
    void onEnter() override;

    void setLineAndBetLabel() override;
    void refreshHighRollerButton() override;
    void setButtonEnabled(bool isEnabled) override;
    void setWinValue(Chips win) override;
    void setFreespinCountVisible(bool isVisible) override;
    std::optional<Point> getWinLabelPosition() const override;

  protected:
    bool showsOfferBeforeSpin() override;
    bool canCashOut() const override;
    bool offerChips() override;

  private:
    void changeBet(bool isUp);

    const ScopedLocalizedPictures captions_;
    Ref<KZBottomBarView> bar_;
    Ref<Button> betDown_, betUp_;
    Ref<Label> bet_;
    Chips shownBet_ = 0;
    Ref<Node> betBox_, freeSpinBox_;
};

}  // namespace slots
