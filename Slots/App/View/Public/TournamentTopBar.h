#pragma once

#include "Slots/App/View/Public/TopBar.h"

namespace slots {

// What the upper bar of a tournament has besides: the level jackpots, four gems on a bar that the score
// fills.
class TournamentTopBar : public TopBar {
  public:
    using TopBar::TopBar;

    // isInit: the player comes back to a running tournament, the gems already won are gone.
    virtual void setLevelJackpotScore(Chips /*score*/, bool /*isInit*/) {}
    // Levels 1 to 4. The gems of lower levels go with it.
    virtual void setLevelJackpotGemVisible(int /*level*/, bool /*isVisible*/) {}
    // On the screen.
    virtual Point getJackpotGemPosition(int /*level*/) const { return {}; }
    virtual Ref<Node> getMyHeadIconBg() const { return nullptr; }

    bool isTournamentStart = false;  // the tournament runs: going back asks first
};

}  // namespace slots
