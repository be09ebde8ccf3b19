#pragma once

#include "Slots/App/View/Public/BottomBar.h"
#include "host/widget/ScrollNumberWidgetContainer.h"

namespace slots {

// Score, credits and the time left, with the buttons to spin and to spin on and on. It shows the numbers that
// the control hands it.
class SlotsTournamentBottomBar : public BottomBar {
  public:
    using BottomBar::BottomBar;
    ~SlotsTournamentBottomBar() override;
    void init() override;
    void tick(double dt) override;

    void startSpin() override;
    void stopAutoSpin() override;
    // Dims both buttons and disables them, until all players have come.
    void setSpinButtonDimmed(bool isVeiled);

    void setFreespinCountVisible(bool isVisible) override;
    void refreshFreeSpinCount() override;

    void refreshMyScore(Chips score, bool notScroll = false) { score_->setTarget(score, !notScroll); }
    // The number rolls to what the server has told; a stake is taken off at once.
    void setCredits(Chips credits) { credits_->setTarget(credits, true); }
    void setMyCredits(Chips credits) { credits_->setTarget(credits, false); }
    // The numbers as the labels show them now.
    Chips shownScore() const { return score_->shownValue(); }
    Chips shownCredits() const { return credits_->shownValue(); }
    // The bar counts down by itself; isInit: starts it. Any other value may only shorten the time.
    void setCountdownTime(double seconds, bool isInit);
    // Nothing runs: that time stands there until a countdown begins.
    void showTime(double seconds);
    // The panel behind the score, on which jackpots flash.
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
