#pragma once

#include <string>
#include <vector>

#include "Slots/App/View/Base/PushedWidget.h"
#include "engine/graphics/ScopedSpriteSheet.h"

namespace slots {

// The page for a new level, where the player collects its bonus. If the level also raises the bets or the
// hourly bonus (a "stage"), the page announces the new values.
class SlotsLevelUpWidget : public PushedWidget {
  public:
    SlotsLevelUpWidget();
    void onEnter() override;

  protected:
    void loadUI() override;

  private:
    // Whether the level raises the bet option or the hourly bonus.
    bool checkBetLevelUp() const;
    void addTitle();
    void addBonuses();
    void addStageTexts();
    void addCollectButton();
    void recordStage() const;

    void onCollectClick();
    bool checkInGame() const;
    void collectInGame();
    void collectInLobby();

    const int level_;
    const Chips gems_, bonus_;
    const Chips curHourlyBonus_, nextHourlyBonus_;
    const int curBetMultiplier_, slotsBetMultiplier_;
    const bool isStage_;
    bool isCollected_ = false;
    ScopedSpriteSheet sheet_;
};

}  // namespace slots
