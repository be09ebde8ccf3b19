#pragma once

#include <optional>
#include <string>

#include "Common/Prelude.h"

namespace slots {

class SlotsBaseGameView;

// The upper bar of the machine screen as the control drives it. Normal play, tournaments and the theme
// edition have bars of their own; what one lacks does nothing.
class TopBar : public Node {
  public:
    explicit TopBar(SlotsBaseGameView& gameView) : delegate(gameView) {}

    // Called by the control.
    virtual void tick(double /*dt*/) {}

    virtual void setMyChips(Chips /*chips*/, bool /*needRefresh*/ = false) {}
    // Chips counted but not shown yet, by reason; 0 releases them.
    virtual void setDelayAddingChips(const std::string& /*reason*/, Chips) {}
    virtual void refreshMyChips(bool /*notScroll*/ = false) {}
    virtual void updatePlayerLevel() {}
    virtual void flyCoins() {}
    virtual void flyCollectBonusCoins() {}
    virtual void addGift() {}
    virtual void showDoubleExpEffect() {}
    virtual void closePayTableView() {}
    virtual void setMyHeadIcon(const std::string& /*url*/) {}

    // The machine's own scenery fills the upper edge.
    virtual bool isEmpty() const { return false; }

    // The chips as the label shows them now.
    virtual std::optional<Chips> shownChips() const { return {}; }

    virtual std::optional<Point> getChipsLabelPosition() const { return {}; }
    virtual std::optional<Point> getProgressPosition() const { return {}; }
    virtual std::optional<Point> getGiftBtnPosition() const { return {}; }
    virtual Ref<Node> getMyHeadIconBg() const { return nullptr; }

    bool pauseAddingChips = false;  // the chips counter stands still

  protected:
    // Coins fly into the counter and release what is held back under the reason. Places on the screen.
    void flyCoinsInto(Point from, Point to, const std::string& reason);

    SlotsBaseGameView& delegate;  // the bar's parent
};

}  // namespace slots
