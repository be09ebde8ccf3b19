#pragma once

#include <array>

#include "Slots/App/View/Public/TopBar.h"
#include "engine/graphics/ScopedSpriteSheet.h"

namespace host {
class WebHeadIconView;
}

namespace slots {

class SlotsPayTableWidget;

// The way out, the rules, the player and his chips, and the lightning that burns down from gem to gem as the
// score grows.
class SlotsTournamentTopBar : public TopBar {
  public:
    using TopBar::TopBar;
    void init() override;
    void tick(double dt) override;
    void onBack() override;

    void closePayTableView() override;
    void setMyHeadIcon(const std::string& url) override;
    Ref<Node> getMyHeadIconBg() const override { return headBg_; }

    // isInit: the player comes back to a running tournament, the gems already won are gone.
    void setLevelJackpotScore(Chips score, bool isInit);
    // Levels 1 to 4. The gems of lower levels go with it.
    void setLevelJackpotGemVisible(int level, bool isVisible);
    // On the screen.
    Point getJackpotGemPosition(int level) const;

    bool isTournamentStart = false;  // the tournament runs: going back asks first

  private:
    void loadButtons();
    void createJackpotView();
    void showTournamentActiveWidget();
    void onShowRulesView();
    void onBuyChips();
    static void openUserInfoView();

    Ref<Node> mainPanel_, headBg_;
    Ref<host::WebHeadIconView> myHeadIcon_;
    Ref<Sprite> jackpotLine_, jackpotLineHead_;
    std::array<Ref<Sprite>, 4> jackpotGems_;
    std::array<ScopedSpriteSheet, 4> gemSheets_;
    Ref<SlotsPayTableWidget> payTablePage_;
    float jackpotLineScale_ = 1;
};

}  // namespace slots
