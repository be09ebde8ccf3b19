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

void SlotsBaseStateManager::betMax() {
    stake_.takeMostLines();
    stake_.takeHighestBet();
}

int SlotsBaseStateManager::highRollerMultiple() const {
    return isHighRoller_ && !tournament ? std::max(edition().unlockedMultiple(), 1) : 1;
}

Chips SlotsBaseStateManager::getTotalBet() const {
    return edition().getTotalBet(*this);
}

int SlotsBaseStateManager::getMaxLineCount() const {
    return machineConfig->spinMaxLine;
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

void SlotsBaseStateManager::drawWinLines() {
    drawLineType_ = DrawLineType::kDrawWinLine;
    drawingWinLine_ = -1;
}

int SlotsBaseStateManager::changeDrawingWinLine() {
    int next = std::max(drawingWinLine_, 0) + 1;
    while (next <= getMaxLineCount() && !getLineIsWin(next)) ++next;
    drawingWinLine_ = next <= getMaxLineCount() ? next : -1;
    drawLineType_ = drawingWinLine_ < 0 ? DrawLineType::kDrawWinLine : DrawLineType::kDrawOneWinLine;
    return drawingWinLine_;
}

// ---- habits ----------------------------------------------------------------------------------------------

std::string SlotsBaseStateManager::habitKey(const char* name) const {
    return "Slots" + roomName_ + name;
}

std::string SlotsBaseStateManager::getUserResult() const {
    return joined(spinResult);
}

void SlotsBaseStateManager::saveUserHabit() {
    if (roomName_.empty() || tournament) return;
    KeyValueStore& store = Engine::get().store();
    store.set(habitKey("UserBet"), stake_.plainBet());
    store.set(habitKey("UserBetRatio"), stake_.ratio());
    store.set(habitKey("UserLine"), stake_.lines());
    store.set(habitKey("UserSprite"), getUserResult());
    saveHighRollerState();
    store.flush();
}

void SlotsBaseStateManager::restoreUserHabit() {
    if (roomName_.empty()) return;
    if (tournament) {
        stake_.fix(tournament->bet, machineConfig->spinMaxLine);
    } else {
        restoreStake();
        restoreHighRollerState();
    }
    restoreUserTable();
}

// The machine may offer less than at the last visit.
void SlotsBaseStateManager::restoreStake() {
    const SlotsMachineInfo* info = gameData().getMachineInfoByName(roomName_);
    std::vector<int> lines = machineConfig->betLineList;
    std::erase_if(lines, [most = getMaxLineCount()](int count) { return count > most; });
    stake_.offer(info ? info->betOption : std::vector<Chips>(), std::move(lines));
    const int ratio = gameData().getSlotsLevelBetRatio();
    const KeyValueStore& store = Engine::get().store();
    stake_.setRatio(
        static_cast<int>(std::clamp<std::int64_t>(store.getInt(habitKey("UserBetRatio"), ratio), 1, ratio)));
    stake_.choose(store.getInt(habitKey("UserBet")),
                  static_cast<int>(store.getInt(habitKey("UserLine"), machineConfig->spinMaxLine)));
    followBetRatio();
}

bool SlotsBaseStateManager::followBetRatio() {
    const int ratio = gameData().getSlotsLevelBetRatio();
    if (ratio == stake_.ratio()) return false;
    stake_.changeRatio(ratio);
    return true;
}

void SlotsBaseStateManager::restoreUserTable() {
    if (const auto* type = SlotsMachineType::find(machineType_); type && !type->stripsForShow.empty()) {
        stickyElementList = type->stripsForShow;
        displayOffsets_.clear();
        for (int column = 1; column <= columnCount(); ++column) {
            displayOffsets_.push_back(Engine::get().random().whole(1, 100));
        }
    }
    std::vector<int> symbols = getDefaultSpinResult();
    const std::string saved = Engine::get().store().getText(habitKey("UserSprite"));
    if (const auto parts = split(saved, ","); !tournament && parts.size() == cellCount()) {
        symbols.clear();
        for (const std::string& part : parts) symbols.push_back(std::atoi(part.c_str()));
    }
    setSpinResult(std::move(symbols), cellCount());
}

void SlotsBaseStateManager::saveHighRollerState() const {
    const std::string key = highRollerKey(roomName_);
    if (key.empty()) return;
    Engine::get().store().set(key, isHighRoller_);
    Engine::get().store().flush();
}

void SlotsBaseStateManager::restoreHighRollerState() {
    const std::string key = highRollerKey(roomName_);
    if (!key.empty()) isHighRoller_ = Engine::get().store().getBool(key);
}

// ---- tournaments -----------------------------------------------------------------------------------------

void SlotsBaseStateManager::enterSlotsTournament(int level) {
    if (level < 1 || level > 3) return;
    tournament->credits = tournament->firstCredits;
    slotsCommand.playRace("race" + std::to_string(level));
}

void SlotsBaseStateManager::enterNewSlotsTournament() {
    const SlotsMachineInfo* info = gameData().getMachineInfoByName(roomName_);
    if (!info) return;
    serverRoom_ = tournament->serverRoom;
    slotsCommand.playRaceNew(tournament->raceId, info->serverId, serverRoom_);
}

}  // namespace slots
