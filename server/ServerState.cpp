#include "server/ServerState.h"

#include <algorithm>
#include <charconv>
#include <utility>

#include "server/machine/MachineRules.h"
#include "server/machine/PlayToEnd.h"
#include "server/store/SavedValues.h"
#include "server/tournament/Tournament.h"

namespace server {

bool MachineProgress::hasPendingGames() const {
    return series.open || !bonusGames.empty();
}

Chips MachineProgress::takeFinishedWin() {
    if (!series.open || !series.isFinished()) return 0;
    return std::exchange(series, {}).totalWin;
}

Chips MachineProgress::playPendingGames(const Machine& machine, Random& random) {
    FreeSpinSeries left = std::exchange(series, {});
    Chips won = left.totalWin;
    if (left.open && !left.isFinished()) {
        machine.rules->resumeSeries(machine, left, random);
        won += playSeriesToEnd(machine, left, random);
    }
    for (BonusGame& game : std::exchange(bonusGames, {})) {
        if (!game.isOpened()) game.open(random.pick(machine.bonusGames), machine, random);
        won += game.win;
    }
    return won;
}

Json MachineProgress::toJson() const {
    Json games = Json::array();
    for (const BonusGame& game : bonusGames) games.push_back(game.toJson());
    return {{"series", series.toJson()}, {"bonusGames", games},           {"crop", prize.progress},
            {"cropKind", prize.kind},    {"cropStakes", prize.totalBets}, {"bought", isBought}};
}

MachineProgress MachineProgress::fromJson(const Json& json) {
    constexpr int MAX_PROGRESS = 1'000;
    MachineProgress progress;
    progress.series = FreeSpinSeries::fromJson(savedObject(json, "series"));
    for (const Json& game : savedArray(json, "bonusGames"))
        progress.bonusGames.push_back(BonusGame::fromJson(game));
    progress.prize = {savedNumber(json, "crop", 0, MAX_PROGRESS),
                      savedNumber(json, "cropKind", 0, MAX_PROGRESS), savedChips(json, "cropStakes")};
    progress.isBought = saved(json, "bought", false);
    return progress;
}

void MachineProgress::adaptTo(const Machine& machine) {
    const MachineRules& rules = *machine.rules;
    const bool isSupported =
        rules.credits(machine, series.bet.lines) > 0 && rules.isValidMemory(machine, series.memory);
    if (!series.open || !isSupported) {
        series.left = 0;
        series.canChoose = false;
        series.memory.clear();
    }
    if (rules.choices(machine, series).empty()) series.canChoose = false;
    // Resets bonus games that the client could not play back. They are drawn again when the player opens
    // them.
    for (BonusGame& game : bonusGames) {
        const bool isKnown = std::ranges::count(machine.bonusGames, game.kind) > 0;
        if (game.isOpened() && (!isKnown || !game.isPlayable())) game.kind = -1;
    }
    if (machine.bonusGames.empty()) bonusGames.clear();
    if (!machine.prize) return;
    prize.progress = std::min(prize.progress, machine.prize->maxProgress());
    prize.kind = std::min(prize.kind, machine.prize->kindCount() - 1);
}

// Only `passed` advances `now`, so changing the device's clock during the game does not affect durations.
void ServerState::advanceClocks(double newWallClock, double passed) {
    now += std::max(0.0, passed);
    wallClock = newWallClock;
}

std::optional<int> ServerState::unlockLevel(const Machine& machine) const {
    if (!account.playsThemedWorlds()) return machine.unlockLevel;
    const auto& levels = machine.themeUnlockLevels;
    const auto index = static_cast<std::size_t>(account.edition - 1);
    return index < levels.size() ? std::optional(levels[index]) : std::nullopt;
}

bool ServerState::isUnlocked(const Machine& machine) const {
    if (const auto level = unlockLevel(machine); level && account.level >= *level) return true;
    const bool isInVipWorld = account.playsThemedWorlds() && machine.vipLevel > 0;
    if (isInVipWorld && account.vipLevel >= machine.vipLevel) return true;
    auto found = progress.find(machine.id);
    return found != progress.end() && found->second.isBought;
}

bool ServerState::canEnter(const Machine& machine) const {
    auto found = progress.find(machine.id);
    return isUnlocked(machine) || (found != progress.end() && found->second.hasPendingGames());
}

Json ServerState::unlockedMachines() const {
    Json machines = Json::array();
    for (const Machine& machine : catalogue.machines()) {
        if (machine.status < 1 || machine.isTournamentRoom() || !canEnter(machine)) continue;
        auto found = progress.find(machine.id);
        const MachineProgress machineProgress = found == progress.end() ? MachineProgress() : found->second;
        machines.push_back({{"mi", machine.id},
                            {"fn", machineProgress.series.left},
                            {"jt", machineProgress.prize.kind},
                            {"jp", machineProgress.prize.progress}});
    }
    return machines;
}

Chips ServerState::betMultiplier() const {
    const auto minBetAt = [this](int level) { return catalogue.worlds().bets(level).front(); };
    return account.playsThemedWorlds() ? minBetAt(account.level) / minBetAt(1) : account.betRatio();
}

MachineProgress& ServerState::seatProgress() {
    return seat->tournament ? seat->tournament->progress : progress[seat->machine->id];
}

void ServerState::creditWin(Chips amount) {
    if (seat->tournament) return seat->tournament->addScore(amount);
    account.credit(amount);
    seat->doubleUpLimit += amount;
}

void ServerState::refundDoubleUp() {
    account.credit(doubleUp.stake);
    doubleUp = {};
}

void ServerState::leaveSeat(const Machine* next) {
    dropSeat();
    for (auto& [machine, machineProgress] : progress)
        if (!next || next->id != machine) account.credit(machineProgress.takeFinishedWin());
}

void ServerState::dropSeat() {
    refundDoubleUp();
    if (seat && seat->tournament) seat->tournament->claimMystery();
    seat.reset();
}

Json ServerState::toJson() const {
    Json machines = Json::object();
    for (const auto& [id, state] : progress) machines[std::to_string(id)] = state.toJson();
    return {{"now", now},
            {"clock", wallClock},
            {"account", account.toJson()},
            {"machines", machines},
            {"doubleUpStake", doubleUp.stake}};
}

void ServerState::restore(const Json& json) {
    constexpr double MAX_TIME = 1e11;
    const double time = wallClock;
    now = savedNumber(json, "now", time, MAX_TIME);
    wallClock = savedNumber(json, "clock", time, MAX_TIME);
    advanceClocks(time, time - wallClock);  // only the wall clock knows how long the game was closed
    account = Account::fromJson(savedObject(json, "account"));
    account.credit(savedChips(json, "doubleUpStake"));
    for (const auto& [id, state] : savedObject(json, "machines").items()) {
        int number = 0;
        const char* end = id.data() + id.size();
        if (std::from_chars(id.data(), end, number).ptr != end) continue;
        MachineProgress& machine = progress[number] = MachineProgress::fromJson(state);
        if (const Machine* known = catalogue.find(number); known && known->isPlayable)
            machine.adaptTo(*known);
        account.credit(machine.takeFinishedWin());
    }
}

}  // namespace server
