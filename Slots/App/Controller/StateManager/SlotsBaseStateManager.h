#pragma once

#include <map>
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "Common/Messages.h"
#include "Common/NotificationCenter.h"
#include "Slots/App/Command/SlotsCommand.h"
#include "Slots/App/Controller/SlotsMachineConfig.h"
#include "Slots/App/Controller/SlotsMachineInfo.h"
#include "Slots/App/SlotsConfig.h"

namespace slots {

class SlotsBaseGameView;

// What one pay line got from the last spin.
struct SpinLine {
    int elementCount = 0;
    bool isWin = false;
    Chips lineRatio = 0;
};

// The model of the machine being played, `app().stateManager`: room, bet and lines, the last result,
// free spins. One subclass a machine type.
class SlotsBaseStateManager : public std::enable_shared_from_this<SlotsBaseStateManager> {
  public:
    virtual ~SlotsBaseStateManager() = default;
    virtual void init();
    // Stops listening.
    void cleanup() { subscriptions_.clear(); }

    // ---- room ----
    void setMachineInfo(const SlotsMachineInfo& machineInfo);
    void setSlotsMachineConfig();
    void enterSlotsRoom(const std::string& name);
    void exitSlotsRoom();

    // ---- spin and result ----
    // multiple: high-roller multiple, 0 or below none. testCode: a developer's wanted result.
    void startSpin(int multiple = 0, const std::vector<int>& testCode = {});
    virtual void spinWebCompleted(const SpinResult& result);
    // Values in a result: a symbol for every cell, in strip machines one offset a column.
    virtual std::size_t resultSize() const { return cellCount(); }
    virtual int getSpinResult(int column, int row) const;
    // What a moving reel shows. withResult: the visible rows show the result. featureMode: some machines
    // turn other strips while a feature runs.
    virtual int getSpinResultFromStrip(int column, int row, bool withResult = false,
                                       std::optional<int> featureMode = {}) const;
    // The symbols of a first visit.
    virtual std::vector<int> getDefaultSpinResult() const;
    virtual void setSpinResult(std::vector<int> result, std::size_t showElementCount);
    void saveSpinResult() { spinResultCopy = spinResult; }
    void resumeSpinResult();
    int getItemZOrder(int itemNum) const;

    // ---- free spins ----
    // Uses up one free spin; false when none is left.
    virtual bool freeSpin();
    // The server has refused the free spin that was just used up.
    virtual void giveBackFreeSpin() { ++freeSpinCount; }
    virtual void checkFreespinInResult(int freeSpinType);
    virtual void restoreFreeSpinCount(const RoomState& info);

    // ---- bet and lines ----
    Chips addBet() { return stepBet(1); }
    Chips subBet() { return stepBet(-1); }
    virtual void betMax();
    int addLine() { return stepLine(1); }
    int subLine() { return stepLine(-1); }
    virtual Chips getTotalBet() const;
    // What a high roller plays for on this machine, -1 while the player's level has not unlocked it.
    int unlockedMultiple() const;
    // 1 unless the player plays, and may play, as a high roller.
    int highRollerMultiple() const;
    virtual int getMaxLineCount() const;
    virtual int getLineCount() const { return lineCount; }

    // ---- pay lines of the last result ----
    // Row of the line on that reel, 0 when there is none.
    virtual int getLinePoints(int line, int column) const;
    Color getLineColor(int line) const;
    int getLineElementCount(int line) const;
    bool getLineIsWin(int line) const;
    void drawOneWinLine(int line);
    // On to the next winning line; -1 after the last, when all are drawn.
    int changeDrawingWinLine();

    // ---- habits: what the player finds again at the next visit ----
    virtual void saveUserHabit();
    void restoreUserHabit();
    // The symbols on the reels, as they are kept.
    virtual std::string getUserResult() const;
    void saveHighRollerState();
    void restoreHighRollerState();

    // ---- tournaments ----
    void enterSlotsTournament(int level);
    void restartSlotsTournament() { enterSlotsTournament(tournamentLevel); }
    void enterNewSlotsTournament(Id raceId, const std::string& machineName, const std::string& roomName);

    SlotsCommand slotsCommand;
    Weak<SlotsBaseGameView> gameView;

    std::string roomName;  // machine name, "" outside a room
    bool isInRoom = false;
    int machineType = 1;
    std::shared_ptr<const SlotsMachineConfig> machineConfig;

    bool isHighRoller = false;
    Chips bet = 1;
    int betIndex = 1;
    Chips betMin = 1;
    Chips maxBet = 20;
    int betRatio = 1;
    int lineCount = 25;
    int betLineIndex = 5;
    int lineMax = 25;
    DrawLineType drawLineType = DrawLineType::kDrawBetLine;
    int drawingWinLine = -1;

    std::vector<SpinLine> spinLineResult;  // entry n is line n + 1
    std::vector<int> spinResult;           // row by row from the top
    std::vector<int> spinResultCopy;       // kept while free spins run
    ReelStrips stickyElementList;          // strips shown while the reels spin, by column
    std::vector<int> stickyElementCurrentNums;

    Chips win = 0;
    bool isBigWin = false;
    bool isMegaWin = false;
    bool isFiveKind = false;
    bool isJackpot = false;
    bool videoBonusWin = false;
    Chips scatterWin = 0;
    Chips scatterWinForShow = 0;

    int bonusType = 0;  // bonus game won, 0 none
    int bonusLine = 0;
    int bonusGameType = 0;  // game chosen: 0 mini bonus, 1 wheel, 2 eggs, 3 flowers, 4 new Egypt game
    std::vector<Chips> bonusGameBet;
    std::vector<int> bonusGameMul;

    int freeSpinType = 0;  // free spins won by the last result
    int freeSpinCount = 0;
    int freeSpinRatio = 1;
    std::optional<int> featureMode;
    std::vector<int> featureStrips;

    std::vector<int> levelJackpot;
    std::optional<Chips> levelJackpotScore;
    int tournamentTime = 300;
    int tournamentLevel = 0;
    std::string tournamentRoomName;  // server room joined last, in every kind of play

  protected:
    int columnCount() const { return machineConfig ? machineConfig->tableColumnCount : 5; }
    int rowCount() const { return machineConfig ? machineConfig->tableRowCount : 3; }
    std::size_t cellCount() const { return static_cast<std::size_t>(columnCount() * rowCount()); }
    // Place of a cell in lists that run row by row; columns and rows from 1.
    std::size_t cellIndex(int column, int row) const {
        return static_cast<std::size_t>(column - 1 + (row - 1) * columnCount());
    }

    // The strip that a moving reel shows, nothing when the machine has none.
    virtual const std::vector<int>* displayStrip(int column, std::optional<int> featureMode) const;
    // The line count that the server gets with a spin.
    virtual int spinLines() const { return lineCount; }
    virtual void restoreUserTable();
    // The largest line count that the machine allows.
    void takeMostLines();
    // Nothing has been kept of an earlier visit.
    bool isFirstVisit() const;

  private:
    void resetLines(const std::vector<LineWin>& awards);
    void markJackpotLine(int jackpotLine);
    void drawDisplayOffsets();
    std::string habitKey(const char* name) const;
    void restoreBetAndLines();
    // To the next option up or down, around the ends.
    Chips stepBet(int by);
    int stepLine(int by);

    Subscriptions subscriptions_;
};

}  // namespace slots
