#pragma once

#include <functional>
#include <memory>
#include <vector>

#include "Slots/App/View/Public/BottomBar.h"
#include "Slots/App/View/Public/SlotsSpinButton.h"

namespace slots {

class SlotsHighRollerButton;
class SlotsPulsingLabel;

// The behaviour of the bottom bar outside tournaments, independent of its layout: start of a spin, states of
// the spin button, auto spin, high-roller mode, win and free-spin counters. Derived classes add the layout.
class SlotsRoomBottomBar : public BottomBar {
  public:
    explicit SlotsRoomBottomBar(SlotsBaseGameView& gameView);
    ~SlotsRoomBottomBar() override;
    void update(double dt) override;

    void startSpin() override;
    void stopAutoSpin() override;
    void setButtonEnabled(bool isEnabled) override;

    void setWinValue(Chips win) override;
    void refreshFreeSpinCount() override;

    void refreshHighRollerButton() override;

    std::optional<Point> getSpinButtonPosition() const override;
    std::optional<Point> getWinLabelWorldPosition() const override;

  protected:
    // Widgets that every layout has.
    struct Widgets {
        Ref<Button> spin, payTable;
        Ref<Label> win, freeSpinCount;
        Ref<Sprite> highRoller, highRollerFire;
        SlotsSpinButton::Style spinStyle = SlotsSpinButton::Style::Pictured;
    };
    void bindWidgets(const Widgets& widgets);

    // Sets the size of the displayed win between pulses, relative to its normal size.
    void setIdleWinScale(float part);

    enum class BetPart { Bet, Lines, Both };
    // Handles a tap that changes the bet, the number of lines or both. Does nothing while the machine can't
    // be played. Returns whether the total bet has changed.
    bool changeBetSetting(BetPart part, const std::function<void()>& change);
    // Shows the played pay lines and the boxes with their number, or hides the boxes.
    virtual void showBetLines(bool isShown);

    // Shows an offer instead of the requested spin, if there is one. Returns whether it did.
    virtual bool showsOfferBeforeSpin() { return false; }
    // Offers a player with too few chips to buy some. Returns whether there was an offer.
    virtual bool offerChips();
    virtual void stopFireOnWin() {}
    // Whether the double-up game may be left, unless a guess awaits its response.
    virtual bool canCashOut() const { return true; }

  private:
    void refreshSpinButton();
    SlotsSpinButton::State spinButtonState() const;
    void onTapSpin();
    void startAutoSpin();
    bool checkEnoughChips() const;
    void showNotEnoughChips();
    void onHighRoller();

    std::unique_ptr<SlotsSpinButton> spinButton_;
    std::unique_ptr<SlotsHighRollerButton> highRoller_;
    std::unique_ptr<SlotsPulsingLabel> winLabel_, freeSpinLabel_;
    Ref<Node> btnSpin_;
    Chips winValue_ = 0;
};

}  // namespace slots
