/*
 * Keeps the player's stake in step with the machine and the level, and carries it from one visit
 * to the next. On entry, restoreUserHabit loads the saved habits and passes them through
 * restoreStake and restoreUserTable, which fit them to what the machine offers now; saveUserHabit
 * later writes the state back. Both need the room name, and restoring also needs the machine
 * configuration. In a tournament the stake comes from the tournament, and the saved habits are
 * neither read nor written.
 */
#include <algorithm>

#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsGameDataManager.h"
#include "Slots/App/Controller/SlotsMachineType.h"
#include "Slots/App/Controller/StateManager/SlotsBaseStateManager.h"
#include "Slots/App/Controller/StateManager/SlotsHabits.h"
#include "Slots/App/Edition.h"

// The part of SlotsBaseStateManager that the player chooses: bet, lines, high roller, tournament; and what
// is kept of it between two visits.

namespace slots {

// ---- bet and lines ---------------------------------------------------------------------------------------

void SlotsBaseStateManager::betMax() {
    stake.takeMostLines();
    stake.takeHighestBet();
}

int SlotsBaseStateManager::highRollerMultiple() const {
    // The edition's multiple can be raised to 1 here but not lowered, so the result is at least 1.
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
    // The list may hold fewer lines than spinMaxLine, so both limits are checked before indexing.
    if (line < 1 || line > machineConfig->spinMaxLine || line > static_cast<int>(lines.size())) return 0;
    const auto& rows = lines[static_cast<std::size_t>(line - 1)].pos;
    if (column < 1 || column > columnCount() || column > static_cast<int>(rows.size())) return 0;
    // The configuration counts rows from 0 and callers count from 1, so a stored 0 returns 1. This
    // leaves 0 free to mean that there is no such line.
    return rows[static_cast<std::size_t>(column - 1)] + 1;
}

// ---- habits ----------------------------------------------------------------------------------------------

void SlotsBaseStateManager::saveUserHabit() const {
    // A tournament's bet is not the player's own choice and must not replace the saved one.
    if (roomName_.empty() || tournament) return;
    SlotsHabits{.bet = stake.plainBet(),
                .betRatio = stake.ratio(),
                .lines = stake.lines(),
                .symbols = getUserResult(),
                .isHighRoller = isHighRoller_}
        .save(roomName_);
}

void SlotsBaseStateManager::restoreUserHabit() {
    if (roomName_.empty()) return;
    SlotsHabits habits;
    // Set before load() as starting values. In a tournament nothing is loaded, and of the habits
    // just the symbols are used below.
    habits.betRatio = gameData().getSlotsLevelBetRatio();
    habits.lines = machineConfig->spinMaxLine;
    if (tournament) {
        stake.fix(tournament->bet, machineConfig->spinMaxLine);
    } else {
        habits.load(roomName_);
        restoreStake(habits);
        isHighRoller_ = habits.isHighRoller;
    }
    restoreUserTable(habits.symbols);
}

// The machine may offer less than at the last visit.
void SlotsBaseStateManager::restoreStake(const SlotsHabits& habits) {
    const SlotsMachineInfo* info = gameData().getMachineInfoByName(roomName_);
    std::vector<int> lines = machineConfig->betLineList;
    // getMaxLineCount() is virtual, so a machine type may set its own limit. With a limit of 20,
    // the counts 1, 10, 20, 25 become 1, 10, 20.
    std::erase_if(lines, [most = getMaxLineCount()](int count) { return count > most; });
    stake.offer(info ? info->betOption : std::vector<Chips>(), std::move(lines));
    const std::int64_t highestRatio = gameData().getSlotsLevelBetRatio();
    // The saved ratio is applied first, because the saved bet was made with it; followBetRatio()
    // then converts the bet to the level's ratio. The clamp needs a level ratio of at least 1.
    stake.setRatio(static_cast<int>(std::clamp<std::int64_t>(habits.betRatio, 1, highestRatio)));
    stake.choose(habits.bet, static_cast<int>(habits.lines));
    followBetRatio();
}

bool SlotsBaseStateManager::followBetRatio() {
    const int ratio = gameData().getSlotsLevelBetRatio();
    if (ratio == stake.ratio()) return false;
    stake.changeRatio(ratio);
    return true;
}

void SlotsBaseStateManager::restoreUserTable(const std::vector<int>& symbols) {
    if (const auto* type = SlotsMachineType::find(machineType_); type && !type->stripsForShow.empty()) {
        stickyElementList = type->stripsForShow;
        displayOffsets_.clear();
        for (int column = 1; column <= columnCount(); ++column) {
            displayOffsets_.push_back(Engine::get().random().whole(1, 100));
        }
    }
    // Symbols fit if there is one per cell, such as 15 for five columns and three rows. An empty
    // list brings the default symbols.
    setSpinResult(symbols.size() == cellCount() ? symbols : getDefaultSpinResult(), cellCount());
}

// ---- tournaments -----------------------------------------------------------------------------------------

void SlotsBaseStateManager::enterSlotsTournament(int level) {
    if (level < 1 || level > 3) return;
    // The tournament must be set before this call. Levels 1 to 3 request "race1" to "race3".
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
