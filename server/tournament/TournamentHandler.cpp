#include "server/tournament/TournamentHandler.h"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>

#include "server/machine/PlaySpin.h"
#include "server/room/JoinRoomFields.h"
#include "server/store/SavedValues.h"

namespace server {

namespace {

constexpr double UPDATE_EVERY = 10;
constexpr double MYSTERY_EVERY = 180;
// Until the end, after the last spin: a great win is counted, and the gems that it reaches burst before.
constexpr double LAST_LOOK = 25, LAST_GREAT_LOOK = 50;

}  // namespace

void RaceDesk::addCommands(CommandTable& table) {
    table.add("getracelevels", this, &RaceDesk::getRaceLevels);
    table.add("getracemachines", this, &RaceDesk::getRaceMachines);
    table.add("getraceinfo", this, &RaceDesk::getRaceInfo);
    table.add("playtournament", this, &RaceDesk::playTournament);
    table.add("playrace", this, &RaceDesk::playRace);
    table.add("checknew", this, &RaceDesk::checkNew);
    table.add("claimjackpot", this, &RaceDesk::claimJackpot);
    history_.addCommands(table);
}

const Machine* RaceDesk::raceMachine(std::int64_t id) const {
    auto machines = race::machines(world_.catalogue.machines());
    auto found =
        std::find_if(machines.begin(), machines.end(), [&](const Machine* m) { return m->id == id; });
    return found == machines.end() ? nullptr : *found;
}

std::vector<Race*> RaceDesk::openRaces(int type, int machine) {
    std::vector<Race*> open;
    for (Race& race : races_)
        if (race.type().id == type && race.machine().id == machine) open.push_back(&race);
    return open;
}

Race* RaceDesk::runningRace(int type, int machine) {
    const auto own = openRaces(type, machine);
    const auto found = std::ranges::find_if(own, [](const Race* race) { return !race->playedOut(); });
    return found == own.end() ? nullptr : *found;
}

Race* RaceDesk::runningLevel(int level) {
    const auto found = std::ranges::find_if(races_, [&](const Race& race) {
        return race.type().kind == RaceType::TimeLimit && race.level() == level && !race.playedOut();
    });
    return found == races_.end() ? nullptr : &*found;
}

Race* RaceDesk::findRoom(const std::string& room) {
    auto found =
        std::find_if(races_.begin(), races_.end(), [&](const Race& race) { return race.room() == room; });
    return found == races_.end() ? nullptr : &*found;
}

Refusal RaceDesk::getRaceLevels(const Parameters&, Reply& reply) {
    Json list = Json::array();
    for (const RaceType& type : race::types())
        list.push_back({{"i", type.id},
                        {"n", type.name},
                        {"pc", race::PLAYERS},
                        {"rc", type.shareList().size()},
                        {"rp", type.shares},
                        {"lj", type.levelAwards},
                        {"t", static_cast<int>(type.kind)}});
    reply.answer("getracelevels", {{"fp", race::FEE}, {"l", list}});
    return {};
}

Refusal RaceDesk::getRaceMachines(const Parameters& parameters, Reply& reply) {
    const RaceType* type = race::findType(parameters.number("i", 0));
    if (!type) return {Error::BadParameter, "no such tournament"};
    Json list = Json::array();
    auto add = [&](int id, const Machine& machine, Chips cost, std::size_t playing) {
        list.push_back({{"i", id},
                        {"d", race::LENGTH},
                        {"c", cost},
                        {"m", race::credits(machine)},
                        {"s", race::neededScore(machine)},
                        {"b", race::stake(machine).bet},
                        {"ip", playing > 0}});
        if (playing > 0) list.back()["pc"] = playing;
    };
    if (type->kind == RaceType::TimeLimit) {
        const Machine* machine = world_.catalogue.find("tournament");
        for (int level = 0; machine->playable && level < race::LIMIT_LEVELS; ++level)
            add(level, *machine, costOf(*type, level), runningLevel(level) ? 1 : 0);
    } else {
        for (const Machine* machine : race::machines(world_.catalogue.machines()))
            add(machine->id, *machine, costOf(*type), openRaces(type->id, machine->id).size());
    }
    reply.answer("getracemachines", {{"l", list}});
    return {};
}

Refusal RaceDesk::getRaceInfo(const Parameters& parameters, Reply& reply) {
    const RaceType* type = race::findType(parameters.number("i", 0));
    const Machine* machine = raceMachine(parameters.number("mi", -1));
    if (!type || !machine) return {Error::BadParameter, "no such tournament"};
    enum { Begin = 1, Continue = 2, NewGame = 3, NoneOpen = 4 };

    auto round = race::roundAt(world_.now, type->id, machine->id);
    const Race* running = runningRace(type->id, machine->id);
    int choice = openRaces(type->id, machine->id).empty() ? Begin : NewGame;
    if (!round.takesPlayers()) choice = NoneOpen;
    if (running) choice = Continue;
    const double left = running ? running->endsAt() - world_.now : round.left();
    const bool hasSeat = choice == Begin || choice == NewGame;
    reply.answer("getraceinfo", {{"c", race::PLAYERS - (hasSeat ? 1 : 0)},
                                 {"t", static_cast<int>(std::ceil(left))},
                                 {"n", running ? running->room() : ""},
                                 {"p", running ? running->cost() : costOf(*type)},
                                 {"pt", choice}});
    return {};
}

Chips RaceDesk::costOf(const RaceType& type, int level) const {
    return type.costAt(level) * world_.account.presentFactor();
}

Refusal RaceDesk::begin(const RaceType& type, const Machine& machine, int level, double seating,
                        Race*& race) {
    const Chips cost = costOf(type, level);
    if (world_.account.chips < cost) return {Error::NotEnoughChips, "not enough chips"};
    world_.account.charge(cost);
    std::string room =
        fmt::format("{}#r{}-{}", machine.name, static_cast<std::int64_t>(world_.now), ++started_);
    race = &races_.emplace_back(type, machine, level, cost, world_.now + seating, room, world_);
    return {};
}

Refusal RaceDesk::playTournament(const Parameters& parameters, Reply& reply) {
    const RaceType* type = race::findType(parameters.number("i", 0));
    const Machine* machine = raceMachine(parameters.number("mi", -1));
    if (!type || type->kind == RaceType::TimeLimit || !machine)
        return {Error::BadParameter, "no such tournament"};
    // Who plays one goes on with it, though he may not know its room: his connection was lost as it began.
    Race* race = runningRace(type->id, machine->id);
    if (std::string room = parameters.text("n"); !room.empty()) {
        race = findRoom(room);
        if (!race) return tellEnd(*machine, room, "playtournament", reply);
    } else if (!race) {
        if (auto refusal = begin(*type, *machine, 0, 0, race)) return refusal;
    }
    sitDown(*race, reply);
    reply.answer("playtournament", race->standing(world_.account));
    return {};
}

Refusal RaceDesk::playRace(const Parameters& parameters, Reply& reply) {
    static const std::vector<std::string> names = {"race1", "race2", "race3"};
    auto name = std::find(names.begin(), names.end(), parameters.text("l"));
    const Machine* machine = world_.catalogue.find("tournament");
    if (name == names.end() || !machine->playable) return {Error::BadParameter, "no such race"};
    int level = static_cast<int>(name - names.begin());
    const RaceType& type = race::types().back();

    Race* race = runningLevel(level);
    if (const std::string room = parameters.text("n"); !room.empty()) {
        race = findRoom(room);
        if (!race) return tellEnd(*machine, room, "playrace", reply);
    } else if (!race) {
        if (auto refusal = begin(type, *machine, level, race::SEATING, race)) return refusal;
    }
    sitDown(*race, reply);
    Json ids = Json::array(), scores = Json::array();
    for (const Race::Place& place : race->result(world_.account)) {
        ids.push_back(place.userId);
        scores.push_back({{"i", place.userId}, {"m", place.score}, {"o", place.rank}});
    }
    int left = static_cast<int>(std::ceil(race->endsAt() - world_.now));
    reply.answer("playrace", {{"l", ids}});
    reply.race("start", {{"t", left}});
    reply.race("order", {{"t", left}, {"r", scores}});
    race->statusDue = true;
    return {};
}

// The player has not heard of it: his connection was lost, or the message.
Refusal RaceDesk::tellEnd(const Machine& machine, const std::string& room, const char* command,
                          Reply& reply) {
    const Json end = history_.endOf(room);
    if (end.is_null()) return {Error::RaceClosed, "this tournament is over"};
    reply.room("JoinRoomSucceedMessage", welcome(room, machine));
    reply.answer(command, history_.standingOf(room));
    reply.event("SlotsCurrentGameEndMessage", end);
    return {};
}

void RaceDesk::sitDown(Race& race, Reply& reply) {
    world_.leaveSeat();
    reply.playerChanged();       // by the fee, and by what he has brought along from another machine
    constexpr int NO_RATIO = 1;  // credits are the same for every level
    world_.seat = Seat{&race.machine(), race.room(), NO_RATIO, 0, &race};
    race.statusDue = false;
    life_.enterRoom(race.room(), race.rivals(), reply);
    race.settleWhatWaits(world_.random);  // the client is not told of it
    Json joined = welcome(race.room(), race.machine());
    joined["leftTime"] = static_cast<int>(std::ceil(race.endsAt() - world_.now));
    reply.room("JoinRoomSucceedMessage", std::move(joined));
    nextUpdate_ = world_.now + UPDATE_EVERY;
}

Refusal RaceDesk::checkNew(const Parameters& parameters, Reply& reply) {
    const RaceType* type = race::findType(std::abs(parameters.number("i", 0)));
    const Machine* machine = raceMachine(parameters.number("mi", -1));
    bool always = type && type->kind == RaceType::TimeLimit;
    if (!type || (!machine && !always)) return {Error::BadParameter, "no such tournament"};
    bool open = always || race::roundAt(world_.now, type->id, machine->id).takesPlayers();
    reply.answer("checknew", {{"in", open}, {"p", costOf(*type)}});
    return {};
}

Refusal RaceDesk::claimJackpot(const Parameters&, Reply&) {
    Race* race = world_.seat ? world_.seat->race : nullptr;
    if (!race || race->mystery() == 0) return {Error::WrongOrder, "no mystery jackpot is open"};
    race->claimMystery();
    race->statusDue = true;
    return {};
}

Refusal RaceDesk::spin(const Parameters& parameters, const Forced* forced, Reply& reply) {
    Race& race = *world_.seat->race;
    race.statusDue = true;  // even when it is refused: the client has taken the credits off already
    const Machine& machine = race.machine();
    Series& series = race.progress.series;
    if (series.left > 0) {
        const Stake stake = series.stake;
        playFreeSpin(machine, series, world_.random, forced, result_);
        answer(race, stake, reply);
        if (series.playedOut()) series = {};
        return {};
    }
    const Stake stake = race::stake(machine);
    if (parameters.number("b", 0) != stake.bet || parameters.number("l", 0) != stake.lines)
        return {Error::BadParameter, "no such stake in this tournament"};
    if (race.credits() < stake.total) return {Error::NotEnoughChips, "not enough credits"};
    // Free spins whose choice was refused. The answer tells of the levels that they have reached, and of
    // those that a bonus game or a mystery ball has.
    if (const Chips won = race.progress.playOut(machine, world_.random)) race.addScore(won);
    race.takeStake(stake.total);
    playSpin({machine, stake, series, world_.random, forced}, result_);
    if (result_.freeSpins > 0) openSeries(machine, stake, result_, series);
    answer(race, stake, reply);
    return {};
}

void RaceDesk::answer(Race& race, const Stake& stake, Reply& reply) {
    if (result_.bonusGame) race.progress.bonusGames.push_back({stake, false});

    Chips win = result_.win + result_.scatterWin;
    race.addScore(win);
    lastWin_ = winSize(win, stake);
    Json fields = describeSpin(result_, stake, win, false);
    fields["lj"] = race.reachLevels();
    fields["cp"] = race.credits();
    fields["lw"] = race.levelScore();
    reply.answer("spin", std::move(fields));
}

void RaceDesk::afterCommand(Reply& reply) {
    Race* race = world_.seat ? world_.seat->race : nullptr;
    if (!race || !race->statusDue) return;
    race->statusDue = false;
    // No spin will tell of the levels that a bonus game or a mystery ball has reached.
    const auto levels = race->playedOut() ? race->reachLevels() : std::vector<int>();
    Json standing = race->standing(world_.account);
    standing["lj"] = levels;
    reply.race("status", std::move(standing));
}

void RaceDesk::offerMystery(Race& race, const Send& send) {
    if (world_.now < race.nextMystery || race.playedOut()) return;
    race.nextMystery = world_.now + MYSTERY_EVERY;
    race.offerMystery(world_.random);
    Reply reply;
    reply.race("mjackpot", {{"m", 1}, {"j", race.mystery()}});
    send(reply);
}

void RaceDesk::updateRoom(const Send& send) {
    if (world_.now < nextUpdate_) return;
    nextUpdate_ = world_.now + UPDATE_EVERY;
    double left = world_.seat->race->endsAt() - world_.now;
    Reply reply;
    reply.room("UpdateRoomMessage",
               {{"room", world_.seat->room}, {"left_time", static_cast<int>(std::ceil(left))}});
    send(reply);
}

void RaceDesk::tick(const Send& send) {
    for (auto race = races_.begin(); race != races_.end();) {
        if (race->tick(world_.now, world_.botRandom)) race->statusDue = true;
        if (race->isDecided()) hurry(*race);
        if (!isOver(*race)) {
            ++race;
            continue;
        }
        finish(*race, send);
        race = races_.erase(race);
    }
    if (!world_.seat || !world_.seat->race) return;
    offerMystery(*world_.seat->race, send);
    updateRoom(send);
    Reply reply;
    afterCommand(reply);
    send(reply);
}

// Nobody waits for a clock when all have played. The player may still be looking at his last win.
void RaceDesk::hurry(Race& race) {
    const double end = world_.now + (lastWin_ == WinSize::Plain ? LAST_LOOK : LAST_GREAT_LOOK);
    if (race.endsAt() <= end) return;
    race.endBy(end);
    if (world_.seat && world_.seat->race == &race) nextUpdate_ = world_.now;
}

// No race lasts longer than it can, whatever a saved game says.
bool RaceDesk::isOver(const Race& race) const {
    constexpr int MOST = race::SEATING + race::LENGTH + 1;
    const double left = race.endsAt() - world_.now;
    return left <= 0 || left > MOST;
}

void RaceDesk::finish(Race& race, const Send& send) {
    race.finish(world_.random, world_.botRandom);
    auto result = race.result(world_.account);
    auto self =
        std::find_if(result.begin(), result.end(), [](const Race::Place& place) { return place.self; });
    world_.account.credit(self->prize);
    const double sinceThen = world_.now - race.endsAt();  // the game may have been closed
    history_.add(race, result, world_.clock - sinceThen);

    Reply reply;
    reply.playerChanged();
    if (world_.seat && world_.seat->race == &race) {
        reply.race("status", race.standing(world_.account));  // with what the end has still awarded
        world_.seat.reset();
        reply.event("SlotsCurrentGameEndMessage", history_.endOf(race.room()));
    } else {
        reply.event("SlotsNewTournamentEndMessage",
                    {{"machineId", race.machine().id}, {"name", race.type().name}});
    }
    send(reply);
}

Json RaceDesk::toJson() const {
    Json open = Json::array();
    for (const Race& race : races_) open.push_back(race.toJson());
    return {{"open", open}, {"started", started_}};
}

void RaceDesk::restore(const Json& json) {
    for (const Json& open : savedList(json, "open"))
        if (auto race = Race::fromJson(open, world_.catalogue)) races_.push_back(std::move(*race));
    started_ = savedNumber(json, "started", started_, MOST_CHIPS);
}

}  // namespace server
