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

// Model of the machine being played: room, bet, last result and free spins. All code may read it through
// `state()`; most changes have functions of their own.
//
// Each machine type has a subclass with its additional data. The bet, the line results and the saved settings
// are separate classes in this folder.
class SlotsBaseStateManager : public std::enable_shared_from_this<SlotsBaseStateManager> {
  public:
    virtual ~SlotsBaseStateManager() = default;
    virtual void init();
    // Stops receiving messages.
    void cleanup() { subscriptions_.clear(); }

    // ---- room ----
    // Sets the machine. Reads its machine file unless a configuration is given.
    void setSlotsMachineConfig(const std::string& machineName,
                               std::shared_ptr<const SlotsMachineConfig> config = {});
    void enterSlotsRoom();
    // Leaves the room on the server and ends the visit.
    void exitSlotsRoom();
    // Saves the player's settings, except in tournaments, and stops the sound effects.
    void endVisit();
    // Returns the name of the machine, or "" while the player is at none.
    const std::string& roomName() const { return roomName_; }
    int machineType() const { return machineType_; }
    const std::shared_ptr<const SlotsMachineConfig>& getMachineConfig() const { return machineConfig; }

    // ---- spin ----
    void startSpin();
    std::vector<int> forcedOutcome;  // result that a developer requests for the next spin
    // Removes the last result when a new spin begins.
    void clearResult();
    virtual void spinWebCompleted(const SpinResult& result);

    // ---- last result ----
    // Returns the last result. After entering the room, it contains the pending free spins and bonus game.
    const SpinResult& result() const { return result_; }
    bool hasBonusGame() const { return result_.bonusType > 0; }
    bool hasNewFreeSpins() const { return result_.freeSpinNumber > 0; }
    bool isGreatWin() const { return result_.isBigWin || result_.isMegaWin; }
    bool isJackpot() const { return result_.jackpotLine > 0; }
    // Returns the win of the last spin including its bonus game, or of the whole series after free spins.
    // Excludes jackpots.
    Chips win() const { return win_; }
    void addWin(Chips chips) { win_ += chips; }
    void setSeriesWin(Chips chips) { win_ = chips; }
    // Returns the level jackpots won in a tournament, and removes them from the result.
    std::vector<int> takeLevelJackpots() { return std::exchange(result_.levelJackpot, {}); }

    // ---- symbols on the reels ----
    // Returns the number of values in a result: one symbol per cell, or one offset per column in strip
    // machines.
    virtual std::size_t resultSize() const { return cellCount(); }
    virtual int getSpinResult(int column, int row) const;
    // Returns the symbol that a moving reel shows. withResult: returns the result for visible rows.
    // featureMode: selects the strips in machines that use others during a feature.
    virtual int getSpinResultFromStrip(int column, int row, bool withResult = false,
                                       std::optional<int> featureMode = {}) const;
    // Stores the strips of a strip machine, by column.
    virtual void setStickyElementList(const ReelStrips& /*strips*/) {}
    // Whether every reel has a strip to show while it turns.
    bool hasStrips() const { return static_cast<int>(stickyElementList.size()) >= columnCount(); }
    // Whether the strips have random start offsets. Strips other than `stripsForShow` get them with the first
    // result.
    bool hasDisplayOffsets() const { return !displayOffsets_.empty(); }
    // Returns the symbols that the reels show if none were saved or the saved ones do not fit the machine.
    virtual std::vector<int> getDefaultSpinResult() const;
    virtual void setSpinResult(std::vector<int> result, std::size_t showElementCount);
    int getItemZOrder(int itemNum) const;

    // ---- free spins ----
    // Returns nothing outside a free-spin series.
    const std::optional<FreeSpins>& freeSpins() const { return freeSpins_; }
    int freeSpinCount() const { return freeSpins_ ? freeSpins_->left : 0; }
    int freeSpinnedCount() const { return freeSpins_ ? freeSpins_->played : 0; }
    int retriggerCount() const { return freeSpins_ ? freeSpins_->retriggerCount : 0; }
    void addRetriggers(int by) { freeSpins_->retriggerCount += by; }
    // Marks the free spins as begun and, in normal play, tells the server. Returns false if none are pending
    // or they have begun before.
    bool openSeries();
    // Starts the free spins, and stores the current symbols to restore them afterwards.
    void beginSeries();
    // Marks all free spins of the series as played. The end page with their win is still to come.
    void endSeries() { freeSpins_->stage = FreeSpins::Stage::Over; }
    // Called when the command with the player's choice has failed. The player continues without free spins
    // and is asked again at the next visit, unless they win another series before. A running series is not
    // affected.
    void cancelChoice();
    // Uses up one free spin. Returns false if none is left.
    virtual bool freeSpin();
    // Sets the number of free spins that the player has chosen, and the choice itself if it has a number.
    void chooseFreeSpins(int count, int choice = 0);
    // Gives back a free spin that has failed.
    virtual void refundFreeSpin();
    virtual void checkFreespinInResult(int newFreeSpins);
    virtual void restoreFreeSpinCount(const RoomState& info);
    // Whether the player has entered the room after playing all free spins, but before their end page. Valid
    // until the next spin.
    bool hasUnpaidFreeSpins() const { return freeSpinnedCount() > 0 && !hasNewFreeSpins(); }
    // Ends the free-spin series and restores the symbols from before it.
    virtual void resumeSpinResult();

    // ---- bonus game ----
    // Returns the bonus game that the server has opened.
    const SlotsMiniBonusEnterSucceededMessage& bonusGame() const { return bonusGame_; }
    void setBonusGame(const SlotsMiniBonusEnterSucceededMessage& game) { bonusGame_ = game; }
    // isPaidWithFreeSpins: the win is part of the running free-spin series and is paid out at its end.
    void endBonusGame(Chips win, bool isPaidWithFreeSpins);

    // ---- bet ----
    SlotsBetSelection betSelection;
    // Return the line count to send with a spin, and the number of line bets that the spin costs.
    virtual int spinLines() const { return betSelection.lines(); }
    virtual int creditsPerSpin() const { return betSelection.lines(); }
    Chips getTotalBet() const;
    // Switches high-roller bets on or off, as the player has chosen in the bottom bar.
    void setHighRoller(bool isOn) { isHighRoller_ = isOn; }
    bool isHighRoller() const { return isHighRoller_; }
    // Returns the multiple of high-roller bets, or 1 if they are switched off or not possible.
    int highRollerMultiple() const;

    // ---- pay lines ----
    virtual int getMaxLineCount() const;
    virtual int getLineCount() const { return betSelection.lines(); }
    // Returns the line's row on the reel, or 0 if there is no such line.
    virtual int getLinePoints(int line, int column) const;
    SlotsLineResults lineResults;

    // ---- saved settings ----
    void saveUserHabit() const;
    void restoreUserHabit();
    // Returns the symbols on the reels in the form in which they are saved.
    virtual std::vector<int> getUserResult() const { return spinResult; }

    // ---- tournaments ----
    void enterSlotsTournament(int level);
    void restartSlotsTournament();
    void enterNewSlotsTournament();
    std::optional<CurrentTournament> tournament;  // set before the machine is loaded

    SlotsCommand slotsCommand;
    Weak<SlotsBaseGameView> gameView;  // null while there is no machine screen

  protected:
    std::optional<FreeSpins> freeSpins_;

    // Stores the data of the machine type's own feature from a result. `mode` is empty if the result has
    // none.
    virtual void applyFeature(std::optional<int> /*mode*/, const std::vector<int>& /*strips*/) {}
    // Stores the feature data that the server sends when the player enters the room. For most types it is the
    // same data as in a result.
    virtual void restoreFeature(int mode, const std::vector<int>& strips) { applyFeature(mode, strips); }

    int columnCount() const { return machineConfig->tableColumnCount; }
    int rowCount() const { return machineConfig->tableRowCount; }
    std::size_t cellCount() const { return static_cast<std::size_t>(columnCount() * rowCount()); }
    // Returns the index of a cell in lists that run row by row. Columns and rows start at 1.
    std::size_t cellIndex(int column, int row) const {
        return static_cast<std::size_t>(column - 1 + (row - 1) * columnCount());
    }

    // Returns the strip that a moving reel shows, or null if the machine has none.
    virtual const std::vector<int>* displayStrip(int column, std::optional<int> featureMode) const;

    std::shared_ptr<const SlotsMachineConfig> machineConfig = std::make_shared<SlotsMachineConfig>("");
    std::vector<int> spinResult;   // like SpinResult::elementResultList
    ReelStrips stickyElementList;  // reel strips, by column

  private:
    void randomizeDisplayOffsets();
    void restoreBetSelection(const SlotsUserHabit& habits);
    void restoreUserTable(const std::vector<int>& symbols);

    std::string roomName_;
    int machineType_ = 1;

    bool isHighRoller_ = false;

    SpinResult result_;
    Chips win_ = 0;
    std::vector<int> displayOffsets_;  // first strip index to show, by column

    SlotsMiniBonusEnterSucceededMessage bonusGame_;

    Subscriptions subscriptions_;
};

}  // namespace slots
