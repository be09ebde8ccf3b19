#pragma once

#include <functional>

#include "Common/NotificationCenter.h"
#include "Common/Prelude.h"

namespace slots {

class SlotsBaseGameView;

// Pop-ups that interrupt play: a new level, free chips for players who are low on them, a request for a
// rating, a tip after failed spins.
class SlotsPlayerPopups {
  public:
    explicit SlotsPlayerPopups(SlotsBaseGameView& gameView);

    // Queues the level-up page. If the player returns to the lobby before it opens, the lobby shows it.
    void showLevelUpWidget();
    void onCollectLevelupBonus() { levelupBonus_ = 0; }
    Chips pendingLevelupBonus() const { return levelupBonus_; }

    // Queues a check whether the player needs free chips. The check waits until no page covers the machine.
    void queueBankruptCheck(double delay = 0);
    void finishBankruptRequest();  // granted or refused
    void showBankruptWidget(int remain, Chips bonus);
    void showTimeOutTip();

    // Queues a request for a rating if one is due.
    void addRateFlow();
    // Called when the player agrees to rate the game. The reward is claimed again when they return.
    void goToStorePage() { isGoToStorePage_ = true; }

  private:
    // Gives or offers chips to a player who is low on them, if any of the day's bonuses are left.
    void showHurrahBonus();
    // Offers chips for watching a video. `remain` is the number of such bonuses left for the day.
    void showHurrahWidget(int remain);
    // Queues a step that blocks later steps and spins until it is removed.
    void addBlockingStep(const char* name, std::function<void()> begin);
    void removeBlockingStep(const char* name);
    bool isRatingDue() const;
    void receiveEnterForegroundMessage();

    SlotsBaseGameView& delegate_;
    Subscription foreground_;
    Chips levelupBonus_ = 0;
    bool isGoToStorePage_ = false;
    bool hasSentLog_ = false;
};

}  // namespace slots
