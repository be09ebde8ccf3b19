#include "Common/Messages.h"
#include "Slots/App/AppContext.h"
#include "Slots/App/Command/SlotsResponses.h"
#include "Slots/App/Controller/SlotsGameDataManager.h"

namespace slots::responses {

namespace {

TournamentPlayer readPlayer(const Fields& fields) {
    return {fields.chips("u").value_or(0), fields.text("n"), fields.text("i"), fields.chips("w").value_or(0),
            fields.integer("o").value_or(0)};
}

std::optional<TournamentPlayer> readNeighbour(const Fields& fields, std::string_view key) {
    const auto neighbour = fields.table(key);
    return neighbour && neighbour->has("u") ? std::optional(readPlayer(*neighbour)) : std::nullopt;
}

SlotsTournamentLevelInfo readLevel(const Fields& fields) {
    SlotsTournamentLevelInfo level;
    level.raceId = fields.chips("i").value_or(0);
    level.raceName = fields.text("n");
    level.playerCount = fields.integer("pc").value_or(0);
    level.rankingCount = fields.integer("rc").value_or(0);
    level.rankPercent = readNumbers(fields.text("rp"), ",");
    level.jackpotAwardList = fields.chipsList("lj");
    level.raceType = fields.integer("t").value_or(1);
    return level;
}

TournamentMachine readMachine(const Fields& fields) {
    TournamentMachine machine;
    machine.machineId = fields.chips("i").value_or(0);
    machine.raceDuration = fields.integer("d").value_or(0);
    machine.raceCost = fields.chips("c").value_or(0);
    machine.raceCredits = fields.chips("m").value_or(0);
    machine.raceScore = fields.chips("s").value_or(0);
    machine.raceBet = fields.chips("b").value_or(0);
    machine.isPlay = fields.flag("ip");
    if (machine.isPlay) machine.racePlayCount = fields.integer("pc");
    return machine;
}

TournamentPlayType readPlayType(const Fields& fields) {
    const int type = fields.integer("pt").value_or(0);
    return type >= 1 && type <= 3 ? static_cast<TournamentPlayType>(type) : TournamentPlayType::None;
}

}  // namespace

void handleTournamentPlayMessage(const Fields& fields) {
    post(SlotsTournamentPlayMessage{fields.integers("l")});
}

void handleTournamentStartMessage(const Fields& fields) {
    post(SlotsTournamentStartMessage{fields.number("t").value_or(0)});
}

void handleTournamentRankWhenPlayingMessage(const Fields& fields) {
    SlotsTournamentRankWhenPlayingMessage message{fields.text("t"), {}};
    for (const Fields& result : fields.tables("r"))
        message.raceResultList.push_back(
            {result.chips("i").value_or(0), result.chips("m").value_or(0), result.integer("o").value_or(0)});
    post(message);
}

void handleTournamentLevelMessage(const Fields& fields) {
    fields.require("l");
    auto& levels = gameData().tournamentLevelList;
    levels.clear();
    for (const Fields& level : fields.tables("l")) levels.push_back(readLevel(level));
    gameData().tournamentFeePercent = fields.number("fp").value_or(gameData().tournamentFeePercent);
    post(SlotsTournamentLevelMessage{});
}

void handleTournamentLevelMachinesMessage(const Fields& fields) {
    SlotsTournamentLevelMachinesMessage message;
    for (const Fields& machine : fields.tables("l")) message.machineList.push_back(readMachine(machine));
    post(message);
}

void handleTournamentMachineInfoMessage(const Fields& fields) {
    post(SlotsTournamentMachineInfoMessage{fields.integer("c").value_or(0), fields.number("t").value_or(0),
                                           fields.text("n"), readPlayType(fields), fields.chips("p")});
}

void handleTournamentHistoryListMessage(const Fields& fields) {
    SlotsTournamentHistoryListMessage message;
    for (const Fields& race : fields.tables("l")) {
        TournamentHistoryEntry entry;
        entry.historyId = race.chips("i").value_or(0);
        entry.raceId = race.chips("ti").value_or(0);
        entry.machineId = race.chips("mi").value_or(0);
        entry.userRank = race.integer("o").value_or(0);
        entry.userPrize = race.chips("b").value_or(0);
        entry.userScore = race.chips("w").value_or(0);
        entry.raceTime = race.chips("t").value_or(0);
        entry.playerNum = race.integer("pc").value_or(0);
        message.historyList.push_back(entry);
    }
    message.pageSize = fields.integer("p").value_or(0);
    post(message);
}

void handleTournamentHistoryDetailMessage(const Fields& fields) {
    SlotsTournamentHistoryInfoMessage message;
    for (const Fields& player : fields.tables("l"))
        message.historyDetailList.push_back({player.chips("u").value_or(0), player.text("n"),
                                             player.text("i"), player.chips("w").value_or(0),
                                             player.integer("o").value_or(0), player.chips("b").value_or(0)});
    post(message);
}

void onHandleTournamentPlayNewMessage(const Fields& fields) {
    fields.require("l");
    TournamentState state;
    state.userCredits = fields.requireChips("m");
    state.userScore = fields.requireChips("w");
    state.userScoreForJackpot = fields.chips("lw").value_or(0);
    state.levelJackpots = fields.integers("lj");
    state.userOrder = fields.integer("o").value_or(0);
    for (const Fields& player : fields.tables("l")) state.topUsers.push_back(readPlayer(player));
    state.previousUser = readNeighbour(fields, "pu");
    state.nextUser = readNeighbour(fields, "nu");

    if (auto* const tournament = currentTournament()) tournament->tournamentCredits = state.userCredits;
    post(SlotsTournamentPlayNewMessage{state});
}

void onHandleTournamentMJackpotMessage(const Fields& fields) {
    post(SlotsTournamentGetMJackpotMessage{fields.number("m").value_or(0), fields.chips("j").value_or(0)});
}

void onHandleTournamentCanNewGame(const Fields& fields) {
    post(SlotsTournamentCanNewGameMessage{fields.flag("in"), fields.chips("p")});
}

}  // namespace slots::responses
