#pragma once

#include "Slots/App/View/Public/BottomBar.h"
#include "host/widget/ScrollNumberWidgetContainer.h"

namespace slots {

// Bottom bar in tournaments, with score, credits and time left, and the buttons for single and auto spins.
class SlotsTournamentBottomBar : public BottomBar {
  public:
    using BottomBar::BottomBar;
    void init() override;
    void update(double dt) override;

    void startSpin() override;
    void stopAutoSpin() override;
    // Dims and disables both buttons, or restores them.
    void setSpinButtonDimmed(bool isDimmed);

    void setFreespinCountVisible(bool isVisible) override;
    void refreshFreeSpinCount() override;

    void refreshMyScore(Chips score, bool notScroll = false) { score_->setTarget(score, !notScroll); }
    // Rolls to a new amount.
    void setCredits(Chips credits) { credits_->setTarget(credits, true); }
    // Shows the credits at once, as after a total bet is deducted.
    void setMyCredits(Chips credits) { credits_->setTarget(credits, false); }
    // Return the numbers that the labels show at this moment, which may still be rolling.
    Chips shownScore() const { return score_->shownValue(); }
    Chips shownCredits() const { return credits_->shownValue(); }
    // Sets the seconds left, which the bar then counts down itself. With isInit it starts the countdown;
    // otherwise the value is applied only if it shortens the time.
    void setCountdownTime(double seconds, bool isInit);
    // Shows a time without counting it down.
    void showTime(double seconds);
    // Returns the panel behind the score, on which jackpots flash.
    Ref<Node> getScorePanel() const { return scorePanel_; }
    std::optional<Point> getWinLabelPosition() const override { return scorePanel_->worldPosition(); }

  private:
    void refreshSpinButton();
    void onTapSpin();
    void onTapAutoSpin();
    void refreshAutoSpinButton();
    void countDown(double dt);

    Ref<Button> btnSpin_, btnAutoSpin_;
    Ref<Node> scorePanel_, creditsPanel_, imgFreeSpinBg_;
    Ref<Label> countdownLabel_, labelFreeSpin_;
    Ref<host::ScrollNumberWidgetContainer> score_, credits_;
    double countdown_ = 0;
    bool isDimmed_ = false;
    bool isStopShown_ = false;
};

}  // namespace slots
