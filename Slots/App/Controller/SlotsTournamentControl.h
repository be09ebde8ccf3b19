#pragma once

#include "Slots/App/Controller/SlotsBaseControl.h"
#include "Slots/App/Controller/SlotsTournamentScore.h"
#include "host/HostEvents.h"

namespace slots {

class SlotsTournamentBottomBar;
class SlotsTournamentTopBar;

// Controls the bars in tournaments. Spins cost credits and wins add to a score; both are valid until the
// countdown ends.
class SlotsTournamentControl : public SlotsBaseControl {
  public:
    using SlotsBaseControl::SlotsBaseControl;
    void init() override;
    void onEnter() override;

    void setHoldingWin(Chips win) override;
    void chipsUppingAfterSpin(Chips win) override;
    void refreshChips(bool notScroll = false) override;
    void minusSpinOnceChips() override;
    void restoreChips() override;

    void spinCompleted() override;

    void setPlayerLevel() override;

    void holdScore() override;
    void holdJackpot(int level, Chips amount) override;
    void refreshScore(int level, bool animate) override;
    void setPausedScore(bool isPaused) override { isPausedScore_ = isPaused; }

  protected:
    Ref<TopBar> loadTopBar() override;
    Ref<BottomBar> loadBottomBar() override;
    void registerEvents() override;
    void joinRoomSucceed(const JoinRoomSucceedMessage& message) override;

    virtual void changeBackground();
    // Whether the player must confirm leaving a running tournament with the bar's button.
    virtual bool asksBeforeLeaving() const { return true; }

  private:
    SlotsTournamentTopBar& topBar() const;
    SlotsTournamentBottomBar& bottomBar() const;

    void setCountdown(std::optional<double> leftTime, bool isInit);
    void receiveTournamentStateMessage(const TournamentState& tournament);
    void receiveLastJackpots(const TournamentState& tournament);
    void checkAndRefreshPlayerList();
    void checkCreditsEmpty();
    // Queues the step that presents a won level jackpot.
    void getLevelJackpot(int level, int sort);
    void restoreTable();
    void onNewTournamentEnd(const host::SlotsCurrentGameEndMessage& end);

    SlotsTournamentScore score_;
    Chips shownCredits_ = 0;  // the server's amount, less the bets placed since
    bool hasJoined_ = false;
    bool isFirstState_ = true;    // no tournament state has arrived yet
    bool isPausedScore_ = false;  // the ranking does not change while a bonus page waits for its result
    TimerHandle endTimeout_;
};

}  // namespace slots
