/*
 * Runs the player's tournaments from entry to prize. The entry commands find a tournament to
 * continue or charge the fee and add one to `tournaments_`, and sitDown() then points the seat at
 * it. spin() plays at that seat and passes each result through addSpinResponse(), which updates
 * score, levels and credits. tick() drives all open tournaments, also those without the player at
 * the seat, and moves the ended ones through finish() into the history. Seat and rooms refer to
 * list elements, so an element must lose its seat before it is erased.
 */
#include "server/tournament/TournamentHandler.h"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>

#include "server/machine/PlaySpin.h"
#include "server/room/JoinRoomFields.h"
#include "server/store/SavedValues.h"

namespace server {

namespace {

// Both intervals are measured on `state_.now` and checked in tick(), so a message goes out with
// the first tick after its time and can be later than the interval.
constexpr double UPDATE_INTERVAL_SECONDS = 10;
constexpr double MYSTERY_INTERVAL_SECONDS = 180;
// Time for showing the last win before an early end. The client counts a large win first, and then shows the
// levels that it reaches.
constexpr double WIN_DISPLAY_SECONDS = 25, GREAT_WIN_DISPLAY_SECONDS = 50;

}  // namespace

// Registers the client's commands, including those of the history. spin(), addStanding() and
// tick() are not in the table and are called directly.
void TournamentHandler::addCommands(CommandTable& table) {
    table.add("getracelevels", this, &TournamentHandler::getRaceLevels);
    table.add("getracemachines", this, &TournamentHandler::getRaceMachines);
    table.add("getraceinfo", this, &TournamentHandler::getRaceInfo);
    table.add("playtournament", this, &TournamentHandler::playTournament);
    table.add("playrace", this, &TournamentHandler::playRace);
    table.add("checknew", this, &TournamentHandler::checkNew);
    table.add("claimjackpot", this, &TournamentHandler::claimJackpot);
    history_.addCommands(table);
}

// Searches just the machines that offer tournaments, so the result is null for an unknown id and
// also for a catalogue machine that is not playable. The vector is temporary, but its pointers
// refer to the catalogue and stay valid after the return.
const Machine* TournamentHandler::findMachine(std::int64_t id) const {
    auto machines = tournament::machines(state_.catalogue.machines());
    auto found =
        std::find_if(machines.begin(), machines.end(), [&](const Machine* m) { return m->id == id; });
    return found == machines.end() ? nullptr : *found;
}

// Includes tournaments whose spins are used up but whose end has not come yet. The pointers stay
// valid while others are added or erased, because `tournaments_` is a list.
std::vector<Tournament*> TournamentHandler::findOpen(int type, int machine) {
    std::vector<Tournament*> open;
    for (Tournament& tournament : tournaments_)
        if (tournament.type().id == type && tournament.machine().id == machine) open.push_back(&tournament);
    return open;
}

// Skips a tournament without spins left. The player can therefore start another one on the same
// machine while the first still waits for its end, and findOpen() then returns both.
Tournament* TournamentHandler::findRunning(int type, int machine, int level) {
    const auto own = findOpen(type, machine);
    const auto found = std::ranges::find_if(own, [level](const Tournament* tournament) {
        return tournament->level() == level && !tournament->hasNoSpinsLeft();
    });
    return found == own.end() ? nullptr : *found;
}

Tournament* TournamentHandler::findByRoom(const std::string& room) {
    auto found = std::find_if(tournaments_.begin(), tournaments_.end(),
                              [&](const Tournament& tournament) { return tournament.room() == room; });
    return found == tournaments_.end() ? nullptr : &*found;
}

CommandError TournamentHandler::getRaceLevels(const Parameters&, Reply& reply) {
    Json list = Json::array();
    for (const TournamentType& type : tournament::types())
        list.push_back({{"i", type.id},
                        {"n", type.name},
                        {"pc", tournament::PLAYERS},
                        {"rc", type.prizeShareList().size()},
                        {"rp", type.prizeShares},
                        {"lj", type.levelAwards},
                        {"t", static_cast<int>(type.kind)}});
    reply.response("getracelevels", {{"fp", tournament::FEE_SHARE}, {"l", list}});
    return {};
}

CommandError TournamentHandler::getRaceMachines(const Parameters& parameters, Reply& reply) {
    const TournamentType* type = tournament::findType(parameters.number("i", 0));
    if (!type) return {ErrorCode::BadParameter, "no such tournament"};
    Json list = Json::array();
    // `id` is what the client gets back as the entry's number: a level for the time-limit kind,
    // otherwise a machine id. The field "pc" is left out when nothing is being played.
    auto add = [&](int id, const Machine& machine, Chips cost, std::size_t playing) {
        list.push_back({{"i", id},
                        {"d", tournament::DURATION_SECONDS},
                        {"c", cost},
                        {"m", tournament::credits(machine)},
                        {"s", tournament::neededScore(machine)},
                        {"b", tournament::betOf(machine).lineBet},
                        {"ip", playing > 0}});
        if (playing > 0) list.back()["pc"] = playing;
    };
    if (type->kind == TournamentType::TimeLimit) {
        const Machine* machine = state_.catalogue.find("tournament");
        // The time-limit kind has one fixed machine and lists its levels 0 to 2 instead of
        // machines. As `isPlayable` is part of the loop condition, an unplayable machine gives an
        // empty list and not an error.
        for (int level = 0; machine->isPlayable && level < tournament::TIME_LIMIT_LEVELS; ++level)
            add(level, *machine, entryCostOf(*type, level),
                findRunning(type->id, machine->id, level) ? 1 : 0);
    } else {
        // Counts with findOpen(), so a tournament that has no spins left but has not ended still
        // shows as being played.
        for (const Machine* machine : tournament::machines(state_.catalogue.machines()))
            add(machine->id, *machine, entryCostOf(*type), findOpen(type->id, machine->id).size());
    }
    reply.response("getracemachines", {{"l", list}});
    return {};
}

CommandError TournamentHandler::getRaceInfo(const Parameters& parameters, Reply& reply) {
    const TournamentType* type = tournament::findType(parameters.number("i", 0));
    const Machine* machine = findMachine(parameters.number("mi", -1));
    if (!type || !machine) return {ErrorCode::BadParameter, "no such tournament"};
    enum { Begin = 1, Continue = 2, NewGame = 3, NoneOpen = 4 };

    // The later assignments to `choice` take priority. A closed window turns Begin or NewGame into
    // NoneOpen, but a running tournament can be continued at any time, so Continue is set last.
    auto window = tournament::entryWindowAt(state_.now, type->id, machine->id);
    const Tournament* running = findRunning(type->id, machine->id);
    // NewGame means that the player has open tournaments here. If one of them still had spins,
    // Continue replaces it below; otherwise all of them are just waiting for their end.
    int choice = findOpen(type->id, machine->id).empty() ? Begin : NewGame;
    if (!window.acceptsPlayers()) choice = NoneOpen;
    if (running) choice = Continue;
    // Time to the end of the running tournament, or else until entry next opens or closes.
    const double left = running ? running->endsAt() - state_.now : window.secondsToChange();
    const bool isSeatFree = choice == Begin || choice == NewGame;
    // A player who can still enter is not counted yet, so "c" is 9 of 10 for Begin and NewGame and
    // 10 otherwise. "p" is the fee that was paid for a running tournament, since the fee for a new
    // one can differ by now.
    reply.response("getraceinfo", {{"c", tournament::PLAYERS - (isSeatFree ? 1 : 0)},
                                   {"t", static_cast<int>(std::ceil(left))},
                                   {"n", running ? running->room() : ""},
                                   {"p", running ? running->cost() : entryCostOf(*type)},
                                   {"pt", choice}});
    return {};
}

// For example, a type with cost 5000 at level 2 costs 5000 * 3 = 15000, times the reward
// multiplier of the account.
Chips TournamentHandler::entryCostOf(const TournamentType& type, int level) const {
    return type.costAt(level) * state_.account.rewardMultiplier();
}

// Checks the balance before it changes anything, so on an error no fee is taken and `tournament`
// keeps its value. On success `tournament` points to the new list element.
CommandError TournamentHandler::startTournament(const TournamentType& type, const Machine& machine, int level,
                                                double countdown, Tournament*& tournament) {
    const Chips cost = entryCostOf(type, level);
    if (state_.account.chips < cost) return {ErrorCode::NotEnoughChips, "not enough chips"};
    state_.account.charge(cost);
    // The counter keeps room names distinct even for two starts in the same second. It is saved
    // with the tournaments and goes on after a restart, which matters because the history finds
    // and replaces its entries by room name.
    std::string room =
        fmt::format("{}#r{}-{}", machine.name, static_cast<std::int64_t>(state_.now), ++startedCount_);
    tournament = &tournaments_.emplace_back(type, machine, level, cost, state_.now + countdown, room, state_);
    return {};
}

CommandError TournamentHandler::playTournament(const Parameters& parameters, Reply& reply) {
    // The time-limit kind is refused here, as it needs a level and a countdown, which playRace()
    // supplies.
    const TournamentType* type = tournament::findType(parameters.number("i", 0));
    const Machine* machine = findMachine(parameters.number("mi", -1));
    if (!type || type->kind == TournamentType::TimeLimit || !machine)
        return {ErrorCode::BadParameter, "no such tournament"};
    // Continues a running tournament even if the client names no room: the connection may have been lost as
    // it began.
    Tournament* tournament = findRunning(type->id, machine->id);
    // A named room takes priority over the running tournament and can also be one without spins
    // left. If it is no longer open, the player gets its stored result; a new tournament is never
    // started for a named room, so no fee is charged.
    if (std::string room = parameters.text("n"); !room.empty()) {
        tournament = findByRoom(room);
        if (!tournament) return respondWithResult(*machine, room, "playtournament", reply);
    } else if (!tournament) {
        // Returns before sitDown(), so a player without enough chips keeps the present seat.
        if (auto error = startTournament(*type, *machine, 0, 0, tournament)) return error;
    }
    sitDown(*tournament, reply);
    reply.response("playtournament", tournament->standing(state_.account));
    return {};
}

CommandError TournamentHandler::playRace(const Parameters& parameters, Reply& reply) {
    static const std::vector<std::string> names = {"race1", "race2", "race3"};
    auto name = std::find(names.begin(), names.end(), parameters.text("l"));
    const Machine* machine = state_.catalogue.find("tournament");
    if (name == names.end() || !machine->isPlayable) return {ErrorCode::BadParameter, "no such tournament"};
    // The position in `names` is the level: "race1" is 0 and "race3" is 2. The list must therefore
    // have as many names as there are time-limit levels.
    int level = static_cast<int>(name - names.begin());
    // Relies on types() having the time-limit type last.
    const TournamentType& type = tournament::types().back();

    Tournament* tournament = findRunning(type.id, machine->id, level);
    if (const std::string room = parameters.text("n"); !room.empty()) {
        tournament = findByRoom(room);
        if (!tournament) return respondWithResult(*machine, room, "playrace", reply);
    } else if (!tournament) {
        if (auto error = startTournament(type, *machine, level, tournament::COUNTDOWN_SECONDS, tournament))
            return error;
    }
    sitDown(*tournament, reply);
    // The client gets the ids of the players first, then the start, the order by score and the
    // player's own standing. All of them are also sent when a running tournament is continued.
    Json ids = Json::array(), scores = Json::array();
    for (const Tournament::RankingEntry& place : tournament->ranking(state_.account)) {
        ids.push_back(place.userId);
        scores.push_back({{"i", place.userId}, {"m", place.score}, {"o", place.rank}});
    }
    // For a new tournament this includes the countdown.
    int left = static_cast<int>(std::ceil(tournament->endsAt() - state_.now));
    reply.response("playrace", {{"l", ids}});
    reply.tournament("start", {{"t", left}});
    reply.tournament("order", {{"t", left}, {"r", scores}});
    addStanding(reply);
    return {};
}

// Sends the result to a player who returns after the end, for example after a lost connection.
CommandError TournamentHandler::respondWithResult(const Machine& machine, const std::string& room,
                                                  const char* command, Reply& reply) {
    // The history is the single source here, because finish() stores the result before tick()
    // erases the tournament. Without an entry, such as for an unknown room or one that has dropped
    // out of the history, the command fails.
    const Json end = history_.endMessageOf(room);
    if (end.is_null()) return {ErrorCode::TournamentClosed, "this tournament is over"};
    // Sends the same join message and command response as for an open tournament, followed at once
    // by the end message. The player's seat does not change.
    reply.room("JoinRoomSucceedMessage", joinRoomFields(room, machine));
    reply.response(command, history_.standingOf(room));
    reply.event("SlotsCurrentGameEndMessage", end);
    return {};
}

// Used for new and continued tournaments alike. The fee must already be charged, so that the
// player update shows the final balance.
void TournamentHandler::sitDown(Tournament& tournament, Reply& reply) {
    state_.leaveSeat();
    reply.addPlayerUpdate();     // after the entry fee and wins paid by leaveSeat()
    constexpr int NO_RATIO = 1;  // credits are the same at every level
    // The raw pointer to the tournament is valid until tick() erases the element; finish() clears
    // the seat before that.
    state_.seat = Seat{&tournament.machine(), tournament.room(), NO_RATIO, 0, &tournament};
    players_.enterRoom(tournament.room(), tournament.rivals(), reply);
    tournament.playPendingGames(state_.random);  // at once, as the client does not know of these games
    Json joined = joinRoomFields(tournament.room(), tournament.machine());
    joined["leftTime"] = static_cast<int>(std::ceil(tournament.endsAt() - state_.now));
    reply.room("JoinRoomSucceedMessage", std::move(joined));
    // The join message already has the time left, so the next room update can wait a full
    // interval.
    nextUpdate_ = state_.now + UPDATE_INTERVAL_SECONDS;
}

CommandError TournamentHandler::checkNew(const Parameters& parameters, Reply& reply) {
    // Takes the absolute value, so the client can send a type id with a negative sign: -3 asks
    // about type 3.
    const TournamentType* type = tournament::findType(std::abs(parameters.number("i", 0)));
    const Machine* machine = findMachine(parameters.number("mi", -1));
    bool isAlwaysOpen = type && type->kind == TournamentType::TimeLimit;
    if (!type || (!machine && !isAlwaysOpen)) return {ErrorCode::BadParameter, "no such tournament"};
    // `machine` can be null for the time-limit kind. The check of `isAlwaysOpen` must come first,
    // as it keeps the null pointer from being used.
    bool open = isAlwaysOpen || tournament::entryWindowAt(state_.now, type->id, machine->id).acceptsPlayers();
    reply.response("checknew", {{"in", open}, {"p", entryCostOf(*type)}});
    return {};
}

CommandError TournamentHandler::claimJackpot(const Parameters&, Reply&) {
    Tournament* tournament = state_.seat->tournament;
    // A mystery value of 0 means that no offer is open.
    if (!tournament || tournament->mystery() == 0)
        return {ErrorCode::InvalidState, "no mystery jackpot is open"};
    tournament->claimMystery();
    return {};
}

// Needs a seat in a tournament. An open free spin series goes first: it ignores the bet in the
// parameters and costs no credits, so it can still be played after the last paid spin.
CommandError TournamentHandler::spin(const Parameters& parameters, const ForcedOutcome* forced,
                                     Reply& reply) {
    Tournament& tournament = *state_.seat->tournament;
    const Machine& machine = tournament.machine();
    FreeSpinSeries& series = tournament.progress.series;
    if (series.left > 0) {
        const Bet bet = series.bet;
        playFreeSpin(machine, series, state_.random, forced, result_);
        addSpinResponse(tournament, bet, reply);
        if (series.isFinished()) series = {};
        return {};
    }
    // The bet is fixed per machine. The credits are 30 times its total, so another bet would
    // change the number of spins and make scores incomparable.
    const Bet bet = tournament::betOf(machine);
    if (parameters.number("b", 0) != bet.lineBet || parameters.number("l", 0) != bet.lines)
        return {ErrorCode::BadParameter, "this tournament has another bet"};
    if (tournament.credits() == 0) return {ErrorCode::NotEnoughChips, "not enough credits"};
    // Plays games that are still pending, for example free spins whose choice was refused. The spin response
    // includes the levels that they reach.
    if (const Chips won = tournament.progress.playPendingGames(machine, state_.random))
        tournament.addScore(won);
    tournament.payForSpin();
    playSpin({machine, bet, series, state_.random, forced}, result_);
    // Stores the free spins in the tournament's own series, which makes the next call of spin()
    // take the free spin branch.
    if (result_.freeSpins > 0) openSeries(machine, bet, result_, series);
    addSpinResponse(tournament, bet, reply);
    return {};
}

// Shared end of paid and free spins; reads the outcome from `result_`. A bonus game is only queued
// here, with the bet of the spin that won it, and is played later.
void TournamentHandler::addSpinResponse(Tournament& tournament, const Bet& bet, Reply& reply) {
    if (result_.bonusGame) tournament.progress.bonusGames.push_back({bet, false});

    Chips win = result_.win + result_.scatterWin;
    tournament.addScore(win);
    // Kept for endEarly(), which leaves more time for the display of a larger win.
    lastWinSize_ = winSize(win, bet);
    Json fields = describeSpin(result_, bet, win, false);
    // Must come after addScore(), so that levels reached by this win are in this response.
    fields["lj"] = tournament.awardNewLevels();
    fields["cp"] = tournament.credits();
    fields["lw"] = tournament.levelScore();
    reply.response("spin", std::move(fields));
}

// Does nothing without a seat or at a seat outside a tournament, so callers need not check.
void TournamentHandler::addStanding(Reply& reply) {
    Tournament* tournament = state_.seat ? state_.seat->tournament : nullptr;
    if (!tournament) return;
    // After the last spin, reports score levels that a bonus game or mystery jackpot has reached. Otherwise
    // the response to the next spin does.
    const auto levels = tournament->hasNoSpinsLeft() ? tournament->awardNewLevels() : std::vector<int>();
    // Read after the awards above, so that the standing is not older than the levels sent with it.
    Json standing = tournament->standing(state_.account);
    standing["lj"] = levels;
    reply.tournament("status", std::move(standing));
}

void TournamentHandler::offerMystery(Tournament& tournament, Reply& reply) {
    // No offer is made once the spins are used up. Otherwise the next offer is due 180 seconds
    // after this one was sent, not after the previous due time, so missed offers do not pile up.
    if (state_.now < tournament.nextMysteryAt || tournament.hasNoSpinsLeft()) return;
    tournament.nextMysteryAt = state_.now + MYSTERY_INTERVAL_SECONDS;
    tournament.offerMystery(state_.random);
    reply.tournament("mjackpot", {{"m", 1}, {"j", tournament.mystery()}});
}

void TournamentHandler::addRoomUpdate(Reply& reply) {
    // endEarly() sets `nextUpdate_` to the present time to get past this check in the same tick.
    if (state_.now < nextUpdate_) return;
    nextUpdate_ = state_.now + UPDATE_INTERVAL_SECONDS;
    double left = state_.seat->tournament->endsAt() - state_.now;
    reply.room("UpdateRoomMessage",
               {{"room", state_.seat->room}, {"left_time", static_cast<int>(std::ceil(left))}});
}

// The order for each tournament matters: it advances first, may then get an earlier end, and is
// tested for its end last. The messages for the seat follow after the loop, because finish() may
// have cleared the seat.
void TournamentHandler::tick(Reply& reply) {
    bool hasRankingChanged = false;
    for (auto tournament = tournaments_.begin(); tournament != tournaments_.end();) {
        if (tournament->tick(state_.now, state_.botRandom)) hasRankingChanged = true;
        if (tournament->isDecided()) endEarly(*tournament);
        if (!isOver(*tournament)) {
            ++tournament;
            continue;
        }
        finish(*tournament, reply);
        // finish() has already released the seat if it pointed here, so no pointer to the erased
        // element remains in it. erase() returns the next element, so the loop must not advance as
        // well.
        tournament = tournaments_.erase(tournament);
    }
    if (!state_.seat || !state_.seat->tournament) return;
    offerMystery(*state_.seat->tournament, reply);
    addRoomUpdate(reply);
    if (hasRankingChanged) addStanding(reply);
}

// Ends a tournament early when all players have finished, but leaves time to show the last win.
void TournamentHandler::endEarly(Tournament& tournament) {
    const double end =
        state_.now + (lastWinSize_ == WinSize::Plain ? WIN_DISPLAY_SECONDS : GREAT_WIN_DISPLAY_SECONDS);
    // Keeps an end that is already near. This also stops later ticks from moving it: at 100 a
    // plain win sets the end to 125, and at 101 the new value of 126 is later, so 125 stays.
    if (tournament.endsAt() <= end) return;
    tournament.endBy(end);
    // Makes tick() send the shortened time at once instead of up to 10 seconds later.
    if (state_.seat && state_.seat->tournament == &tournament) nextUpdate_ = state_.now;
}

// Whether the tournament has ended. Also true for an impossible end time from a damaged saved game.
bool TournamentHandler::isOver(const Tournament& tournament) const {
    // 4 + 420 + 1 = 425 seconds, one more than a new time-limit tournament can have left.
    constexpr int MAX_SECONDS = tournament::COUNTDOWN_SECONDS + tournament::DURATION_SECONDS + 1;
    const double left = tournament.endsAt() - state_.now;
    return left <= 0 || left > MAX_SECONDS;
}

// Completes the tournament before it reads the ranking, then pays the prize and stores the result.
// The player update follows the payment, and the end message is read back from the history, so
// add() must come before it.
void TournamentHandler::finish(Tournament& tournament, Reply& reply) {
    tournament.finish(state_.random, state_.botRandom);
    auto ranking = tournament.ranking(state_.account);
    // Relies on the ranking having an entry for the player; its prize is paid and its place goes
    // into the history.
    auto self = std::find_if(ranking.begin(), ranking.end(),
                             [](const Tournament::RankingEntry& place) { return place.self; });
    state_.account.credit(self->prize);
    // The history uses the wall clock, while tournaments run on `state_.now`, so just the elapsed
    // time is carried over. If the end was 3600 seconds ago, the entry is dated one hour back.
    const double sinceThen = state_.now - tournament.endsAt();  // long if the game was closed at the end
    history_.add(tournament, ranking, state_.wallClock - sinceThen);

    reply.addPlayerUpdate();
    if (state_.seat && state_.seat->tournament == &tournament) {
        // Sends the final standing, which includes the awards that Tournament::finish() has added.
        reply.tournament("status", tournament.standing(state_.account));
        state_.seat.reset();
        reply.event("SlotsCurrentGameEndMessage", history_.endMessageOf(tournament.room()));
    } else {
        reply.event("SlotsNewTournamentEndMessage",
                    {{"machineId", tournament.machine().id}, {"name", tournament.type().name}});
    }
}

Json TournamentHandler::toJson() const {
    Json open = Json::array();
    for (const Tournament& tournament : tournaments_) open.push_back(tournament.toJson());
    return {{"open", open}, {"started", startedCount_}};
}

// Adds to the list and skips each tournament that fromJson() cannot read. Ended ones are also
// loaded; the next tick() finishes them and pays their prizes.
void TournamentHandler::restore(const Json& json) {
    for (const Json& open : savedArray(json, "open"))
        if (auto tournament = Tournament::fromJson(open, state_.catalogue))
            tournaments_.push_back(std::move(*tournament));
    startedCount_ = savedNumber(json, "started", startedCount_, MAX_CHIPS);
}

}  // namespace server
