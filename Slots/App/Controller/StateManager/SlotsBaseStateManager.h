#pragma once

#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "Common/CurrentTournament.h"
#include "Common/Messages.h"
#include "Common/NotificationCenter.h"
#include "Slots/App/Command/SlotsCommand.h"
#include "Slots/App/Controller/SlotsMachineConfig.h"
#include "Slots/App/Controller/StateManager/FreeSpins.h"
#include "Slots/App/Controller/StateManager/SlotsBetSelection.h"
#include "Slots/App/Controller/StateManager/SlotsLineResults.h"

namespace slots {

class SlotsBaseGameView;
struct SlotsUserHabit;

// The model of the machine being played, `state()`: room, stake, the last result, free spins. Everybody may
// read it; whatever changes it has a name here.
//
// One subclass a machine type, which keeps what only its type knows. What has a name of its own is a class
// beside this one: the stake, what each line has won, what the player finds again at the next visit.
class SlotsBaseStateManager : public std::enable_shared_from_this<SlotsBaseStateManager> {
  public:
    virtual ~SlotsBaseStateManager() = default;
    virtual void init();
    // Stops listening.
    void cleanup() { subscriptions_.clear(); }

    // ---- room ----
    // Takes on the machine, by its file unless a configuration is given.
    void setSlotsMachineConfig(const std::string& machineName,
                               std::shared_ptr<const SlotsMachineConfig> config = {});
    void enterSlotsRoom();
    // The player goes, and the server hears it.
    void exitSlotsRoom();
    // What he has set is kept, and the symbols of before his free spins; whatever sounds is silent.
    void endVisit();
    const std::string& roomName() const { return roomName_; }  // the machine; "" outside a room
    int machineType() const { return machineType_; }
    const std::shared_ptr<const SlotsMachineConfig>& getMachineConfig() const { return machineConfig; }

    // ---- spin ----
    void startSpin();
    std::vector<int> forcedStops;  // of the reels: a developer's wish for the next spin
    // What the last spin has won must not stand for the one that now begins.
    void clearResult();
    virtual void spinWebCompleted(const SpinResult& result);

    // ---- what was won ----
    // The last result; after entering the room what waits for the player there.
    const SpinResult& result() const { return result_; }
    bool hasBonusGame() const { return result_.bonusType > 0; }
    bool hasNewFreeSpins() const { return result_.freeSpinNumber > 0; }
    bool isGreatWin() const { return result_.isBigWin || result_.isMegaWin; }
    bool isJackpot() const { return result_.jackpotLine > 0; }
    // Chips won by the last spin, its bonus game included; after free spins by the whole series.
    Chips win() const { return win_; }
    void addWin(Chips chips) { win_ += chips; }
    void setSeriesWin(Chips chips) { win_ = chips; }
    // Level jackpots of a tournament, once each.
    std::vector<int> takeLevelJackpots() { return std::exchange(result_.levelJackpot, {}); }

    // ---- symbols on the reels ----
    // Values in a result: a symbol for every cell, in strip machines one offset a column.
    virtual std::size_t resultSize() const { return cellCount(); }
    virtual int getSpinResult(int column, int row) const;
    // What a moving reel shows. withResult: the visible rows show the result. featureMode: some machines
    // turn other strips while a feature runs.
    virtual int getSpinResultFromStrip(int column, int row, bool withResult = false,
                                       std::optional<int> featureMode = {}) const;
    // Every reel has a strip to show while it turns.
    bool hasStrips() const { return static_cast<int>(stickyElementList.size()) >= columnCount(); }
    // Known from the first result on.
    bool hasDisplayOffsets() const { return !displayOffsets_.empty(); }
    // The symbols of a first visit.
    virtual std::vector<int> getDefaultSpinResult() const;
    virtual void setSpinResult(std::vector<int> result, std::size_t showElementCount);
    int getItemZOrder(int itemNum) const;

    // ---- free spins ----
    const std::optional<FreeSpins>& freeSpins() const { return freeSpins_; }  // nothing outside a series
    int freeSpinCount() const { return freeSpins_ ? freeSpins_->left : 0; }
    int freeSpinnedCount() const { return freeSpins_ ? freeSpins_->played : 0; }
    int retriggerCount() const { return freeSpins_ ? freeSpins_->retriggerCount : 0; }
    void addRetriggers(int by) { freeSpins_->retriggerCount += by; }
    // The server hears that the series begins. False when none has been won, or it has heard so already.
    bool openSeries();
    // Its spins begin. It will end with the symbols that now stand on the reels.
    void beginSeries();
    // All its spins are counted: its last page is still to come.
    void endSeries() { freeSpins_->stage = FreeSpins::Stage::Over; }
    // The server has refused the choice: he plays on without them, and is asked again at his next visit,
    // unless others are won before that. A series that runs already goes on as it was.
    void cancelChoice();
    // Uses up one free spin; false when none is left.
    virtual bool freeSpin();
    // The player has chosen how many there are, and maybe of which kind.
    void chooseFreeSpins(int count, int choice = 0);
    // The server has refused the free spin that was just used up.
    virtual void refundFreeSpin();
    virtual void checkFreespinInResult(int newFreeSpins);
    virtual void restoreFreeSpinCount(const RoomState& info);
    // They are over, but the line was lost before their last page: it is still to come.
    bool hasUnpaidFreeSpins() const { return freeSpinnedCount() > 0 && !hasNewFreeSpins(); }
    // The last page has closed: the symbols are back that the series began with.
    virtual void resumeSpinResult();

    // ---- bonus game ----
    // The game that the server has opened, with its prizes.
    const SlotsMiniBonusEnterSuccessedMessage& bonusGame() const { return bonusGame_; }
    void setBonusGame(const SlotsMiniBonusEnterSuccessedMessage& game) { bonusGame_ = game; }
    // isPaidWithFreeSpins: the win is paid out with the free spins that the game was won in.
    void endBonusGame(Chips win, bool isPaidWithFreeSpins);
    // So it was with the last game, and its free spins are still to come: it was resumed in a later visit.
    bool isBonusPaidWithFreeSpins() const { return isBonusPaidWithFreeSpins_ && freeSpinCount() > 0; }

    // ---- stake ----
    SlotsBetSelection betSelection;
    // The line count that the server gets with a spin, and how many bets that costs.
    virtual int spinLines() const { return betSelection.lines(); }
    virtual int creditsPerSpin() const { return betSelection.lines(); }
    Chips getTotalBet() const;
    // The player's choice at the bar; the stake follows it.
    void setHighRoller(bool isOn) { isHighRoller_ = isOn; }
    bool isHighRoller() const { return isHighRoller_; }
    // 1 unless the player plays, and may play, as a high roller.
    int highRollerMultiple() const;

    // ---- pay lines ----
    virtual int getMaxLineCount() const;
    virtual int getLineCount() const { return betSelection.lines(); }
    // Row of the line on that reel, 0 when there is none.
    virtual int getLinePoints(int line, int column) const;
    SlotsLineResults lineResults;

    // ---- what the player finds again at the next visit ----
    void saveUserHabit() const;
    void restoreUserHabit();
    // The symbols on the reels, as they are kept.
    virtual std::vector<int> getUserResult() const { return spinResult; }

    // ---- tournaments ----
    void enterSlotsTournament(int level);
    void restartSlotsTournament();
    void enterNewSlotsTournament();
    std::optional<CurrentTournament> tournament;  // given before the machine is loaded

    SlotsCommand slotsCommand;
    Weak<SlotsBaseGameView> gameView;  // the machine screen, while there is one

  protected:
    std::optional<FreeSpins> freeSpins_;

    // What the machine type alone knows of its feature, as each result tells it. The mode is nothing where a
    // result has none.
    virtual void applyFeature(std::optional<int> /*mode*/, const std::vector<int>& /*strips*/) {}
    // The same as it waits in the room for who comes back; most types are told the same there.
    virtual void restoreFeature(int mode, const std::vector<int>& strips) { applyFeature(mode, strips); }

    int columnCount() const { return machineConfig->tableColumnCount; }
    int rowCount() const { return machineConfig->tableRowCount; }
    std::size_t cellCount() const { return static_cast<std::size_t>(columnCount() * rowCount()); }
    // Place of a cell in lists that run row by row; columns and rows from 1.
    std::size_t cellIndex(int column, int row) const {
        return static_cast<std::size_t>(column - 1 + (row - 1) * columnCount());
    }

    // The strip that a moving reel shows, nothing when the machine has none.
    virtual const std::vector<int>* displayStrip(int column, std::optional<int> featureMode) const;

    std::shared_ptr<const SlotsMachineConfig> machineConfig = std::make_shared<SlotsMachineConfig>("");
    std::vector<int> spinResult;   // row by row from the top
    ReelStrips stickyElementList;  // strips shown while the reels spin, by column

  private:
    void randomizeDisplayOffsets();
    void restoreBetSelection(const SlotsUserHabit& habits);
    void restoreUserTable(const std::vector<int>& symbols);

    std::string roomName_;
    int machineType_ = 1;

    bool isHighRoller_ = false;

    SpinResult result_;
    Chips win_ = 0;
    std::vector<int> displayOffsets_;  // where each strip begins to show, by column

    SlotsMiniBonusEnterSuccessedMessage bonusGame_;
    bool isBonusPaidWithFreeSpins_ = false;

    Subscriptions subscriptions_;
};

}  // namespace slots
