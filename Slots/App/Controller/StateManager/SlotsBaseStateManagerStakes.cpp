#include <algorithm>
#include <cstdlib>

#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsGameDataManager.h"
#include "Slots/App/Controller/SlotsMachineType.h"
#include "Slots/App/Controller/StateManager/SlotsBaseStateManager.h"
#include "Slots/App/Edition.h"
#include "host/session/SessionManager.h"

// The part of SlotsBaseStateManager that the player chooses: bet, lines, high roller, tournament; and what
// is kept of it between two visits.

namespace slots {
namespace {

constexpr Color PLAIN_LINE{0xF6, 0xF0, 0x63};

// Puts a choice on the first offer that is at least as high, or on the last one. Places count from 1.
template <class T>
void snap(const std::vector<T>& offers, T& choice, int& place) {
    if (offers.empty()) return;
    const auto found = std::ranges::lower_bound(offers, choice);
    const auto chosen = found == offers.end() ? found - 1 : found;
    choice = *chosen;
    place = static_cast<int>(chosen - offers.begin()) + 1;
}

// One on or back, around the ends; places count from 1.
int step(int place, int by, std::size_t count) {
    const int last = static_cast<int>(count);
    place += by;
    return place > last ? 1 : place < 1 ? last : place;
}

std::string joined(const std::vector<int>& values) {
    std::string text;
    for (const int value : values) text += (text.empty() ? "" : ",") + std::to_string(value);
    return text;
}

std::string highRollerKey(const std::string& room) {
    const host::PlayerInfo* player = host::SessionManager::sharedManager().getPlayerInfo();
    return player ? player->getUserId() + ":" + room : "";
}

}  // namespace

// ---- bet and lines ---------------------------------------------------------------------------------------

Chips SlotsBaseStateManager::stepBet(int by) {
    const SlotsMachineInfo* machine = gameData().getMachineInfoByName(roomName);
    if (!machine) return 20;
    if (const auto& options = machine->betOption; !options.empty()) {
        betIndex = step(betIndex, by, options.size());
        bet = options[static_cast<std::size_t>(betIndex - 1)];
    } else if (by > 0) {
        bet = (bet >= maxBet ? 0 : bet) + betMin;
    } else {
        bet = bet <= betMin ? maxBet : bet - betMin;
    }
    return bet * betRatio;
}

void SlotsBaseStateManager::takeMostLines() {
    const auto& counts = machineConfig->betLineList;
    for (std::size_t place = counts.size(); place > 0; --place) {
        lineCount = counts[place - 1];
        if (lineCount > lineMax) continue;
        betLineIndex = static_cast<int>(place);
        return;
    }
}

void SlotsBaseStateManager::betMax() {
    takeMostLines();
    const SlotsMachineInfo* machine = gameData().getMachineInfoByName(roomName);
    if (machine && !machine->betOption.empty()) {
        betIndex = static_cast<int>(machine->betOption.size());
        maxBet = machine->betOption.back();
    }
    bet = maxBet;
}

int SlotsBaseStateManager::stepLine(int by) {
    const auto& counts = machineConfig->betLineList;
    if (counts.empty()) return lineCount;
    betLineIndex = step(betLineIndex, by, counts.size());
    if (counts[static_cast<std::size_t>(betLineIndex - 1)] > lineMax) betLineIndex = 1;
    lineCount = counts[static_cast<std::size_t>(betLineIndex - 1)];
    return lineCount;
}

int SlotsBaseStateManager::unlockedMultiple() const {
    const SlotsMachineInfo* machine = gameData().getMachineInfoByName(roomName);
    const bool isUnlocked = machine && machine->highRollerUnlockLevel >= 0 &&
                            machine->highRollerUnlockLevel <= gameData().playerUnlockLevel;
    return isUnlocked ? machine->multipleValue : -1;
}

int SlotsBaseStateManager::highRollerMultiple() const {
    return isHighRoller ? std::max(unlockedMultiple(), 1) : 1;
}

Chips SlotsBaseStateManager::getTotalBet() const {
    return edition().getTotalBet(*this);
}

int SlotsBaseStateManager::getMaxLineCount() const {
    return machineConfig ? machineConfig->spinMaxLine : 0;
}

// ---- pay lines -------------------------------------------------------------------------------------------

int SlotsBaseStateManager::getLinePoints(int line, int column) const {
    const auto& lines = machineConfig->betLineConfig;
    if (line < 1 || line > machineConfig->spinMaxLine || line > static_cast<int>(lines.size())) return 0;
    const auto& rows = lines[static_cast<std::size_t>(line - 1)].pos;
    if (column < 1 || column > columnCount() || column > static_cast<int>(rows.size())) return 0;
    return rows[static_cast<std::size_t>(column - 1)] + 1;
}

Color SlotsBaseStateManager::getLineColor(int line) const {
    const auto& lines = machineConfig->betLineConfig;
    const bool isKnown = line >= 1 && line <= static_cast<int>(lines.size());
    return isKnown ? lines[static_cast<std::size_t>(line - 1)].color : PLAIN_LINE;
}

int SlotsBaseStateManager::getLineElementCount(int line) const {
    const bool isKnown = line >= 1 && line <= static_cast<int>(spinLineResult.size());
    return isKnown ? spinLineResult[static_cast<std::size_t>(line - 1)].elementCount : 0;
}

bool SlotsBaseStateManager::getLineIsWin(int line) const {
    const bool isKnown = line >= 1 && line <= static_cast<int>(spinLineResult.size());
    return isKnown && spinLineResult[static_cast<std::size_t>(line - 1)].isWin;
}

void SlotsBaseStateManager::drawOneWinLine(int line) {
    drawingWinLine = line;
    drawLineType = DrawLineType::kDrawOneWinLine;
}

int SlotsBaseStateManager::changeDrawingWinLine() {
    int next = std::max(drawingWinLine, 0) + 1;
    while (next <= getMaxLineCount() && !getLineIsWin(next)) ++next;
    drawingWinLine = next <= getMaxLineCount() ? next : -1;
    drawLineType = drawingWinLine < 0 ? DrawLineType::kDrawWinLine : DrawLineType::kDrawOneWinLine;
    return drawingWinLine;
}

// ---- habits ----------------------------------------------------------------------------------------------

std::string SlotsBaseStateManager::habitKey(const char* name) const {
    return "Slots" + roomName + name;
}

bool SlotsBaseStateManager::isFirstVisit() const {
    return Engine::get().store().getText(habitKey("UserSprite")).empty();
}

std::string SlotsBaseStateManager::getUserResult() const {
    return joined(spinResult);
}

void SlotsBaseStateManager::saveUserHabit() {
    if (roomName.empty() || gameData().isTournament) return;
    KeyValueStore& store = Engine::get().store();
    store.set(habitKey("UserBet"), bet);
    store.set(habitKey("UserLine"), lineCount);
    store.set(habitKey("UserSprite"), getUserResult());
    saveHighRollerState();
    store.flush();
}

void SlotsBaseStateManager::restoreUserHabit() {
    if (roomName.empty()) return;
    if (gameData().isTournament) {
        lineCount = machineConfig->spinMaxLine;
        betRatio = 1;
    } else {
        restoreBetAndLines();
        betRatio = gameData().getSlotsLevelBetRatio();
        restoreHighRollerState();
    }
    restoreUserTable();
}

// The machine may offer less than at the last visit, and the server refuses every other stake.
void SlotsBaseStateManager::restoreBetAndLines() {
    const KeyValueStore& store = Engine::get().store();
    lineCount = static_cast<int>(store.getInt(habitKey("UserLine"), machineConfig->spinMaxLine));
    snap(machineConfig->betLineList, lineCount, betLineIndex);
    bet = store.getInt(habitKey("UserBet"), betMin);
    if (const SlotsMachineInfo* machine = gameData().getMachineInfoByName(roomName))
        snap(machine->betOption, bet, betIndex);
}

void SlotsBaseStateManager::restoreUserTable() {
    if (const auto* type = SlotsMachineType::find(machineType); type && !type->stripsForShow.empty()) {
        stickyElementList = type->stripsForShow;
        stickyElementCurrentNums.clear();
        for (int column = 1; column <= columnCount(); ++column) {
            stickyElementCurrentNums.push_back(Engine::get().random().whole(1, 100));
        }
    }
    if (roomName.empty()) return;
    std::vector<int> symbols = getDefaultSpinResult();
    const std::string saved = Engine::get().store().getText(habitKey("UserSprite"));
    if (const auto parts = split(saved, ","); !gameData().isTournament && parts.size() == cellCount()) {
        symbols.clear();
        for (const std::string& part : parts) symbols.push_back(std::atoi(part.c_str()));
    }
    setSpinResult(std::move(symbols), cellCount());
}

void SlotsBaseStateManager::saveHighRollerState() {
    const std::string key = highRollerKey(roomName);
    if (key.empty()) return;
    Engine::get().store().set(key, isHighRoller);
    Engine::get().store().flush();
}

void SlotsBaseStateManager::restoreHighRollerState() {
    const std::string key = highRollerKey(roomName);
    if (!key.empty()) isHighRoller = Engine::get().store().getBool(key);
}

// ---- tournaments -----------------------------------------------------------------------------------------

void SlotsBaseStateManager::enterSlotsTournament(int level) {
    if (level < 1 || level > 3) return;
    SlotsGameDataManager& data = gameData();
    roomName = SLOTS_TOURNAMENT_MODULE_NAME;
    data.isTournament = true;
    data.tournamentType = SLOTS_TOURNAMENT_TYPE_TIMELIMIT;
    freeSpinCount = 0;
    tournamentLevel = level;
    bet = betMin = data.tournamentMachineBet;
    lineCount = 25;
    tournamentTime = data.tournamentTotalTime;
    data.tournamentCredits = data.tournamentBaseCredits;
    isInRoom = true;
    slotsCommand.playRace("race" + std::to_string(level));
}

void SlotsBaseStateManager::enterNewSlotsTournament(Id raceId, const std::string& machineName,
                                                    const std::string& serverRoom) {
    SlotsGameDataManager& data = gameData();
    roomName = machineName;
    data.isTournament = true;
    data.setTournamentTypeByRaceId(raceId);
    freeSpinCount = 0;
    isInRoom = true;
    bet = betMin = data.tournamentMachineBet;
    const SlotsMachineInfo* machine = data.getMachineInfoByName(machineName);
    if (!machine) return;
    tournamentRoomName = serverRoom;
    slotsCommand.playRaceNew(raceId, machine->serverId, serverRoom);
}

}  // namespace slots
