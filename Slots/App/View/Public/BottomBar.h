#pragma once

#include <optional>
#include <string>
#include <vector>

#include "Common/Prelude.h"

namespace slots {

class SlotsBaseGameView;

// Interface of the bottom bar of the machine screen.
class BottomBar : public Node {
  public:
    explicit BottomBar(SlotsBaseGameView& gameView) : delegate(gameView) {}

    void init() override;

    // Starts a spin. Outside tournaments, only if the player can pay for it.
    virtual void startSpin() {}
    // Starts a spin with a forced outcome, for developers.
    void spinWithOutcome(const std::vector<int>& outcome);
    virtual void stopAutoSpin() {}
    // Sets whether the player may stop the reels now.
    void setCanStop(bool canStop) { canStopSpin_ = canStop; }
    bool canStop() const { return canStopSpin_; }
    bool getIsAutoSpin() const { return isAutoSpin; }
    virtual void setButtonEnabled(bool) {}
    virtual void setLineButtonFlag(bool) {}

    virtual void setWinValue(Chips) {}
    virtual void showFireOnWin() {}
    // Shows or hides the free-spin counter.
    virtual void setFreespinCountVisible(bool) {}
    virtual void refreshFreeSpinCount() {}

    // Updates the displayed bet and number of lines.
    virtual void setLineAndBetLabel() {}
    // Called when the player has reached a new level, which may unlock high-roller mode.
    virtual void refreshHighRollerButton() {}

    virtual std::optional<Point> getSpinButtonPosition() const { return {}; }
    // Returns the target of wins that fly to this bar.
    virtual std::optional<Point> getWinLabelPosition() const { return {}; }
    // Returns the middle of the number in the win field, where small wins end.
    virtual std::optional<Point> getWinLabelWorldPosition() const { return {}; }

  protected:
    SlotsBaseGameView& delegate;  // the bar's parent
    bool isAutoSpin = false;

  private:
    void onSlotsScriptSpinTestMessage(const std::string& wanted);

    bool canStopSpin_ = false;
};

}  // namespace slots
