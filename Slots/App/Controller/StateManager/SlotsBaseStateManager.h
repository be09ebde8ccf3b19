#pragma once

#include <map>
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "Common/Messages.h"
#include "Common/NotificationCenter.h"
#include "Common/Registry.h"
#include "Slots/App/Command/SlotsCommand.h"
#include "Slots/App/Controller/SlotsMachineConfig.h"
#include "Slots/App/Controller/SlotsMachineInfo.h"
#include "Slots/App/SlotsConfig.h"

namespace slots {

class SlotsBaseGameView;

/// What one pay line got from the last spin.
struct SpinLine {
    int elementCount = 0;
    bool isWin = false;
    Chips lineRatio = 0;
};

/// The model of the machine being played, `app().stateManager`: room, bet and lines, the last result,
/// free spins. One subclass a machine type.
class SlotsBaseStateManager : public std::enable_shared_from_this<SlotsBaseStateManager> {
  public:
    virtual ~SlotsBaseStateManager() = default;
    virtual void init() {}
    /// Stops listening.
    virtual void cleanup() {}

    // ---- room ----
    virtual void setMachineInfo(const SlotsMachineInfo&) {}
    virtual void setSlotsMachineConfig() {}
    virtual void enterSlotsRoom(const std::string& /*name*/) {}
    virtual void exitSlotsRoom() {}

    // ---- spin and result ----
    /// multiple: high-roller multiple, 0 or below none. testCode: a developer's wanted result.
    virtual void startSpin(int /*multiple*/ = 0, const std::vector<int>& /*testCode*/ = {}) {}
    virtual void spinWebCompleted(const SpinResult&) {}
    /// Values in a result: a symbol for every cell, in strip machines one offset a column.
    virtual std::size_t resultSize() const { return 0; }
    virtual int getSpinResult(int /*column*/, int /*row*/) const { return 0; }
    /// What a moving reel shows; withResult: the visible rows show the result.
    virtual int getSpinResultFromStrip(int /*column*/, int /*row*/, bool /*withResult*/ = false) const {
        return 0;
    }
    virtual std::vector<int> getDefaultSpinResult() const { return {}; }
    virtual void setSpinResult(std::vector<int> /*result*/, std::size_t /*showElementCount*/) {}
    virtual void saveSpinResult() {}
    virtual void resumeSpinResult() {}
    virtual int getItemZOrder(int /*itemNum*/) const { return 0; }

    // ---- free spins ----
    virtual bool freeSpin() { return false; }
    virtual void checkFreespinInResult(int /*freeSpinType*/) {}
    virtual void restoreFreeSpinCount(const RoomState&) {}

    // ---- bet and lines ----
    virtual Chips addBet() { return 0; }
    virtual Chips subBet() { return 0; }
    virtual void betMax() {}
    virtual int addLine() { return 0; }
    virtual int subLine() { return 0; }
    virtual Chips getTotalBet() const { return 0; }
    virtual int getMaxLineCount() const { return 0; }
    virtual int getLineCount() const { return 0; }

    // ---- pay lines of the last result ----
    /// Row of the line on that reel, 0 when there is none.
    virtual int getLinePoints(int /*line*/, int /*column*/) const { return 0; }
    virtual Color getLineColor(int /*line*/) const { return WHITE; }
    virtual int getLineElementCount(int /*line*/) const { return 0; }
    virtual bool getLineIsWin(int /*line*/) const { return false; }
    virtual void drawOneWinLine(int /*line*/) {}
    /// On to the next winning line; -1 after the last, when all are drawn.
    virtual int changeDrawingWinLine() { return -1; }

    // ---- habits ----
    virtual void saveUserHabit() {}
    virtual void restoreUserHabit() {}
    virtual std::string getUserResult() const { return {}; }
    virtual void saveHighRollerState() {}
    virtual void restoreHighRollerState() {}

    // ---- tournaments ----
    virtual void enterSlotsTournament(int /*level*/) {}
    virtual void restartSlotsTournament() {}
    virtual void enterNewSlotsTournament(Id /*raceId*/, const std::string& /*machineName*/,
                                         const std::string& /*roomName*/) {}

    SlotsCommand slotsCommand;
    Weak<SlotsBaseGameView> gameView;

    std::string roomName;  ///< machine name, "" outside a room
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

    std::vector<SpinLine> spinLineResult;  ///< entry n is line n + 1
    std::vector<int> spinResult;           ///< row by row from the top
    std::vector<int> spinResultCopy;       ///< kept while free spins run
    ReelStrips stickyElementList;          ///< strips shown while the reels spin, by column
    std::vector<int> stickyElementCurrentNums;

    Chips win = 0;
    bool isBigWin = false;
    bool isMegaWin = false;
    bool isFiveKind = false;
    bool isJackpot = false;
    bool videoBonusWin = false;
    Chips scatterWin = 0;
    Chips scatterWinForShow = 0;

    int bonusType = 0;  ///< bonus game won, 0 none
    int bonusLine = 0;
    int bonusGameType = 0;  ///< game chosen: 0 mini bonus, 1 wheel, 2 eggs, 3 flowers, 4 new Egypt game
    std::vector<Chips> bonusGameBet;
    std::vector<int> bonusGameMul;

    int freeSpinType = 0;  ///< free spins won by the last result
    int freeSpinCount = 0;
    int freeSpinRatio = 1;
    std::optional<int> featureMode;
    std::vector<int> featureStrips;

    std::vector<int> levelJackpot;
    std::optional<Chips> levelJackpotScore;
    int tournamentTime = 300;
    int tournamentLevel = 0;
    std::string tournamentRoomName;  ///< server room joined last, in every kind of play
};

struct StateManagers : Registry<StateManagers, Ref<SlotsBaseStateManager>()> {};

}  // namespace slots
