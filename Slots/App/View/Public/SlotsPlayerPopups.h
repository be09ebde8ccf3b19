#pragma once

#include <functional>

#include "Common/NotificationCenter.h"
#include "Common/Prelude.h"

namespace slots {

class SlotsBaseGameView;

// What the player's account brings into the middle of play: a new level, chips for a player who has none
// left, the wish for a rating.
class SlotsPlayerPopups {
  public:
    explicit SlotsPlayerPopups(SlotsBaseGameView& gameView);

    // A player who leaves before he has seen his new level is told in the lobby.
    void showLevelUpWidget();
    void onCollectLevelupBonus() { levelupBonus_ = 0; }
    Chips pendingLevelupBonus() const { return levelupBonus_; }

    // A spin, a series, a double-up game is over: help comes as soon as nothing else waits for the player.
    void queueBankruptCheck(double delay = 0);
    void finishBankruptRequest();  // it has been granted, or refused
    void showBankruptWidget(int remain, Chips bonus);
    void showTimeOutTip();

    // Asks for a rating when the time for it has come.
    void addRateFlow();
    // The player has left to rate the game; his reward waits for him.
    void goToStorePage() { isGoToStorePage_ = true; }

  private:
    // Who has run low on chips is given some, while the day has gifts left.
    void showHurrahBonus();
    // Chips for a watched video.
    void showHurrahWidget(int remain);
    // Help comes first: until its end no other page opens, and no spin begins.
    void addBlockingStep(const char* name, std::function<void()> begin);
    void removeBlockingStep(const char* name);
    bool isRatingDue() const;
    void receiveEnterForegroundMessage();

    SlotsBaseGameView& delegate_;
    Subscription foreground_;
    Chips levelupBonus_ = 0;
    bool isGoToStorePage_ = false;
    bool hasSendLog_ = false;
};

}  // namespace slots
