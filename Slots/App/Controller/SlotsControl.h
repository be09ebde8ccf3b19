#pragma once

#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "Common/Messages.h"
#include "Common/Prelude.h"
#include "Common/Registry.h"

namespace slots {

class SlotsBaseGameView;

// Keeps chips, shown win, held-back win, level and spin button in step between the game view and the
// bars. Steps, pop-ups, bonus pages and bars reach it as the view's `control`; every kind of control
// answers every call, and what a kind does not have does nothing.
class SlotsControl {
  public:
    explicit SlotsControl(SlotsBaseGameView& gameView) : delegate(gameView) {}
    virtual ~SlotsControl() = default;
    // Makes the seat panel and the bars.
    virtual void init() {}

    // ---- with the view ----
    virtual void onEnter() {}
    virtual void onExit() {}
    virtual void tick(double /*dt*/) {}

    // ---- chips and wins ----
    // The holding win: chips that the server has credited and the screen does not show yet.
    virtual void addHoldingWin(Chips) {}
    virtual void setHoldingWin(Chips) {}
    virtual Chips getHoldingWin() const { return 0; }
    virtual void resetShowWinValue() {}
    virtual void addShowWinValue(Chips /*win*/, bool /*isHold*/ = false) {}
    virtual void setShowWinValue(Chips) {}
    virtual void chipsUppingAfterSpin(Chips) {}
    virtual void refreshChips(bool /*notScroll*/ = false) {}
    virtual void minusSpinOnceChips() {}
    // The spin did not take place: the chips shown are the player's again.
    virtual void restoreChips() {}
    // Stops the chips counter while a page counts chips itself.
    virtual void setPauseAddingChips(bool) {}
    // Holds chips back under a name until their presentation has run; 0 releases them.
    virtual void setDelayAddingChips(const std::string& /*name*/, Chips) {}
    virtual void flyCoins() {}
    virtual void flyCollectBonusCoins() {}

    // ---- spins ----
    virtual void startSpin() {}
    virtual void spinCompleted() {}
    virtual void setCanStop(bool) {}
    virtual void refreshSpinButton() {}
    virtual bool getIsAutoSpin() const { return false; }
    // The high-roller multiple of the next spin, below 1 none.
    virtual int checkHighRoller() const { return 0; }

    // ---- free spins ----
    virtual void setStartFreespin() {}
    virtual void setEndFreespin() {}
    virtual void freeSpinStart() {}
    virtual void freeSpinCompleted() {}
    virtual void refreshFreeSpinCount() {}

    // ---- bars ----
    virtual void setButtonEnabled(bool) {}
    virtual void setLineButtonFlag(bool) {}
    virtual void enableHighRollerButton(bool) {}
    virtual void showGambleGameBtn(bool) {}
    virtual void showAutoSpinTip() {}
    virtual void showFireOnWin() {}
    virtual void setPlayerLevel() {}
    virtual void addGift() {}
    virtual void setMyGiftButtonVisible(bool) {}
    virtual void closePayTableView() {}

    // ---- tournaments ----
    // Holds the score of the spin back until it is counted up.
    virtual void holdeScore() {}
    virtual void refreshScore(int /*level*/, bool /*animate*/) {}
    virtual void setPausedScore(bool) {}

    // ---- places on the screen, nothing when the bars have none: a flight there is skipped ----
    virtual std::optional<Point> getProgressPosition() const { return {}; }
    virtual std::optional<Point> getGiftBtnPosition() const { return {}; }
    virtual std::optional<Point> getChipsLabelPosition() const { return {}; }
    virtual std::optional<Point> getSpinButtonPosition() const { return {}; }
    virtual std::optional<Point> getWinLabelPosition() const { return {}; }
    virtual std::optional<Point> getWinLabelWorldPosition() const { return {}; }
    virtual std::optional<Point> getMyGiftBgWorldPosition() const { return {}; }
    virtual Ref<Node> getMyHeadIconBg() const { return nullptr; }

  protected:
    SlotsBaseGameView& delegate;  // owns the control
};

// The controls of normal play, tournaments and the theme edition.
struct Controls : Registry<Controls, std::unique_ptr<SlotsControl>(SlotsBaseGameView&)> {
    template <class T>
    bool addControl(std::string name) {
        return add(std::move(name), [](SlotsBaseGameView& view) { return std::make_unique<T>(view); });
    }
};

}  // namespace slots
