#pragma once

#include <optional>
#include <string>
#include <vector>

#include "Common/Prelude.h"

namespace slots {

class SlotsBaseGameView;

// The lower bar of the machine screen as the control drives it; see TopBar.
class BottomBar : public Node {
  public:
    explicit BottomBar(SlotsBaseGameView& gameView) : delegate(gameView) {}

    void init() override;

    // Called by the control.
    virtual void tick(double /*dt*/) {}

    // Starts a spin if the player can pay for it.
    virtual void startSpin() {}
    // A developer wants to see the reels stop there.
    void spinWithStops(const std::vector<int>& stops);
    virtual void stopAutoSpin() {}
    // Whether the player may stop the reels now.
    void setCanStop(bool canStop) { canStopSpin_ = canStop; }
    bool canStop() const { return canStopSpin_; }
    bool getIsAutoSpin() const { return isAutoSpin; }
    virtual void setButtonEnabled(bool) {}
    virtual void setLineButtonFlag(bool) {}

    virtual void setWinValue(Chips) {}
    virtual void showFireOnWin() {}
    // The free-spin counter in place of the total bet.
    virtual void setFreespinCountVisible(bool) {}
    virtual void refreshFreeSpinCount() {}

    // Writes the stake as it is now.
    virtual void setLineAndBetLabel() {}
    // The player has reached a new level.
    virtual void refreshHighRollerButton() {}

    virtual void setMyHeadIcon(const std::string& /*url*/) {}
    virtual void setMyName(const std::string&) {}
    virtual void setMyGiftButtonVisible(bool) {}
    virtual void closePayTableView() {}

    virtual std::optional<Point> getSpinButtonPosition() const { return {}; }
    // The middle of the win field, where flying wins end.
    virtual std::optional<Point> getWinLabelPosition() const { return {}; }
    // The middle of the number in it, where small wins end.
    virtual std::optional<Point> getWinLabelWorldPosition() const { return {}; }
    virtual std::optional<Point> getMyGiftBgWorldPosition() const { return {}; }
    virtual Ref<Node> getMyHeadIconBg() const { return nullptr; }

  protected:
    SlotsBaseGameView& delegate;  // the bar's parent
    bool isAutoSpin = false;

  private:
    void onSlotsScriptSpinTestMessage(const std::string& wanted);

    bool canStopSpin_ = false;
};

}  // namespace slots
