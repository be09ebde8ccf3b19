#include "server/ServerState.h"

#include <algorithm>
#include <charconv>
#include <utility>

#include "server/machine/MachineRules.h"
#include "server/machine/PlayToEnd.h"
#include "server/store/SavedValues.h"
#include "server/tournament/Tournament.h"

namespace server {

bool Progress::waits() const {
    return series.open || !bonusGames.empty();
}

Chips Progress::takeFinishedPot() {
    if (!series.open || !series.playedOut()) return 0;
    return std::exchange(series, {}).pot;
}

Chips Progress::playOut(const Machine& machine, Random& random) {
    Series left = std::exchange(series, {});
    Chips won = left.pot;
    if (left.open && !left.playedOut()) {
        machine.rules->comeBack(machine, left, random);
        won += playSeriesOut(machine, left, random);
    }
    for (BonusGame& game : std::exchange(bonusGames, {})) {
        if (!game.opened()) game.open(random.pick(machine.bonusGames), machine, random);
        won += game.win;
    }
    return won;
}

Json Progress::toJson() const {
    Json games = Json::array();
    for (const BonusGame& game : bonusGames) games.push_back(game.toJson());
    return {{"series", series.toJson()}, {"bonusGames", games},        {"crop", prize.progress},
            {"cropKind", prize.kind},    {"cropStakes", prize.stakes}, {"bought", opened}};
}

Progress Progress::fromJson(const Json& json) {
    constexpr int MOST = 1'000;
    Progress progress;
    progress.series = Series::fromJson(savedTable(json, "series"));
    for (const Json& game : savedList(json, "bonusGames"))
        progress.bonusGames.push_back(BonusGame::fromJson(game));
    progress.prize = {savedNumber(json, "crop", 0, MOST), savedNumber(json, "cropKind", 0, MOST),
                      savedChips(json, "cropStakes")};
    progress.opened = saved(json, "bought", false);
    return progress;
}

void Progress::fitTo(const Machine& machine) {
    const MachineRules& rules = *machine.rules;
    const bool stands =
        rules.credits(machine, series.stake.lines) > 0 && rules.accepts(machine, series.memory);
    if (!series.open || !stands) {
        series.left = 0;
        series.choosing = false;
        series.memory.clear();
    }
    if (rules.choices(machine, series).empty()) series.choosing = false;
    // One that the client could not play back is drawn anew when the player opens it.
    for (BonusGame& game : bonusGames) {
        const bool isKnown = std::ranges::count(machine.bonusGames, game.kind) > 0;
        if (game.opened() && (!isKnown || !game.isPlayable())) game.kind = -1;
    }
    if (machine.bonusGames.empty())
        std::erase_if(bonusGames, [](const BonusGame& game) { return !game.opened(); });
    if (!machine.prize) return;
    prize.progress = std::min(prize.progress, machine.prize->complete());
    prize.kind = std::min(prize.kind, machine.prize->kinds() - 1);
}

// Who sets his clock right has as much time left as before for whatever he plays.
void World::readClock(double time, double passed) {
    now += std::max(0.0, passed);
    clock = time;
}

std::optional<int> World::unlockLevel(const Machine& machine) const {
    if (!account.playsWorlds()) return machine.unlockLevel;
    const auto& levels = machine.themeUnlockLevels;
    const auto index = static_cast<std::size_t>(account.edition - 1);
    return index < levels.size() ? std::optional(levels[index]) : std::nullopt;
}

bool World::isOpen(const Machine& machine) const {
    if (const auto level = unlockLevel(machine); level && account.level >= *level) return true;
    const bool isInVipWorld = account.playsWorlds() && machine.vipLevel > 0;
    if (isInVipWorld && account.vipLevel >= machine.vipLevel) return true;
    auto found = progress.find(machine.id);
    return found != progress.end() && found->second.opened;
}

bool World::unlocked(const Machine& machine) const {
    auto found = progress.find(machine.id);
    return isOpen(machine) || (found != progress.end() && found->second.waits());
}

Json World::unlockedMachines() const {
    Json machines = Json::array();
    for (const Machine& machine : catalogue.machines()) {
        if (machine.status < 1 || machine.isTournamentRoom() || !unlocked(machine)) continue;
        auto found = progress.find(machine.id);
        const Progress here = found == progress.end() ? Progress() : found->second;
        machines.push_back({{"mi", machine.id},
                            {"fn", here.series.left},
                            {"jt", here.prize.kind},
                            {"jp", here.prize.progress}});
    }
    return machines;
}

Chips World::betMultiple() const {
    const auto leastAt = [this](int level) { return catalogue.worlds().bets(level).front(); };
    return account.playsWorlds() ? leastAt(account.level) / leastAt(1) : account.betRatio();
}

Progress& World::seatProgress() {
    return seat->race ? seat->race->progress : progress[seat->machine->id];
}

void World::win(Chips amount) {
    if (seat->race) return seat->race->addScore(amount);
    account.credit(amount);
    seat->doubleUpLimit += amount;
}

void World::settleDoubleUp() {
    account.credit(doubleUp.stake);
    doubleUp = {};
}

void World::leaveSeat(const Machine* next) {
    loseSeat();
    for (auto& [machine, here] : progress)
        if (!next || next->id != machine) account.credit(here.takeFinishedPot());
}

void World::loseSeat() {
    settleDoubleUp();
    if (seat && seat->race) seat->race->claimMystery();
    seat.reset();
}

Json World::toJson() const {
    Json machines = Json::object();
    for (const auto& [id, state] : progress) machines[std::to_string(id)] = state.toJson();
    return {{"now", now},
            {"clock", clock},
            {"account", account.toJson()},
            {"machines", machines},
            {"doubleUpStake", doubleUp.stake}};
}

void World::restore(const Json& json) {
    constexpr double LATEST = 1e11;
    const double time = clock;
    now = savedNumber(json, "now", time, LATEST);
    clock = savedNumber(json, "clock", time, LATEST);
    readClock(time, time - clock);
    account = Account::fromJson(savedTable(json, "account"));
    account.credit(savedChips(json, "doubleUpStake"));
    for (const auto& [id, state] : savedTable(json, "machines").items()) {
        int number = 0;
        const char* end = id.data() + id.size();
        if (std::from_chars(id.data(), end, number).ptr != end) continue;
        Progress& machine = progress[number] = Progress::fromJson(state);
        if (const Machine* here = catalogue.find(number); here && here->playable) machine.fitTo(*here);
        account.credit(machine.takeFinishedPot());
    }
}

}  // namespace server
