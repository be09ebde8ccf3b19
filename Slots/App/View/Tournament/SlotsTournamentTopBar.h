#pragma once

#include <array>

#include "Slots/App/View/Public/TopBar.h"
#include "engine/graphics/ScopedSpriteSheet.h"

namespace slots {

// Top bar with the back button, the rules, the player's avatar and chips, and a progress bar for the four
// level jackpots: lightning that gets shorter from gem to gem as the score grows.
class SlotsTournamentTopBar : public TopBar {
  public:
    using TopBar::TopBar;
    void init() override;
    void update(double dt) override;
    void onBack() override;

    // Shortens the lightning to match the score. With isInit, also hides the gems already won.
    void setLevelJackpotScore(Chips score, bool isInit);
    // Shows or hides the gem of a level from 1 to 4, and the gems of lower levels with it.
    void setLevelJackpotGemVisible(int level, bool isVisible);
    // Returns the position of a gem in screen coordinates.
    Point getJackpotGemPosition(int level) const;

    bool isTournamentStart = false;  // if true, going back asks for confirmation

  private:
    void loadButtons();
    void createJackpotView();
    void showTournamentActiveWidget();
    void onShowRulesView();
    void onBuyChips();

    Ref<Node> mainPanel_;
    Ref<Sprite> jackpotLine_, jackpotLineHead_;
    std::array<Ref<Sprite>, 4> jackpotGems_;
    std::array<ScopedSpriteSheet, 4> gemSheets_;
    float jackpotLineScale_ = 1;
};

}  // namespace slots
