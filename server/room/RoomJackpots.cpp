/*
 * Keeps growing jackpots for the machines and lets the player or bots win them. tick() drives
 * this: it sends the room its values, grows the levels by the time passed and draws the bots'
 * wins. win() and drawBotWins() both end in payOut(), which resets the level and announces the
 * winner. Values are stored without factor(), which is applied when they are shown or paid. Levels
 * match Machine::jackpotStarts by index.
 */
#include "server/room/RoomJackpots.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "server/room/BotPlayer.h"
#include "server/store/SavedValues.h"

namespace server {

namespace {

constexpr int GROWTH_INTERVAL_SECONDS = 30;  // in which a jackpot grows by `Level::growth`
constexpr int MIN_GROWTH = 3000, MAX_GROWTH = 5000;
constexpr double UPDATE_INTERVAL_SECONDS = 10;
constexpr double MIN_SECONDS_BETWEEN_WINS = 20;
// Determines how often bots win a jackpot: on average once in (start value / this) seconds, which is four
// times an hour for half a million and every few hours for ten million.
constexpr double BOT_WIN_CHIPS_PER_SECOND = 600;

}  // namespace

RoomJackpots::RoomJackpots(ServerState& state) : state_(state) {
    for (const Machine& machine : state.catalogue.machines()) {
        for (Chips start : machine.jackpotStarts) {
            double growth = state.botRandom.whole(MIN_GROWTH, MAX_GROWTH);
            jackpots_[machine.id].levels.push_back({static_cast<double>(start), growth});
        }
    }
}

void RoomJackpots::addFields(const Machine& machine, Json& fields) const {
    int number = 1;
    for (const Chips value : values(machine)) fields["j" + std::to_string(number++)] = value;
}

// Drops the fraction before multiplying, as payOut() does, so that a win pays what is shown at
// that moment: 1234.7 at a factor of 10 gives 12340.
std::vector<Chips> RoomJackpots::values(const Machine& machine) const {
    std::vector<Chips> values;
    const auto found = jackpots_.find(machine.id);
    if (found == jackpots_.end()) return values;
    for (const Level& level : found->second.levels)
        values.push_back(factor() * static_cast<Chips>(level.value));
    return values;
}

Chips RoomJackpots::win(const Machine& machine, std::size_t level, Reply& reply) {
    const Account& player = state_.account;
    return payOut(
        machine, level,
        {{"userId", std::to_string(player.userId)}, {"nickname", player.nickname}, {"icon", player.icon}},
        reply);
}

Chips RoomJackpots::payOut(const Machine& machine, std::size_t level, const Json& winner,
                           Reply& announcement) {
    // A machine with start values has its entry already, so nothing is inserted when tick() gets
    // here while looping over the map.
    MachineJackpots& jackpots = jackpots_[machine.id];
    const auto start = static_cast<double>(machine.jackpotStarts[level]);
    const Chips amount = factor() * static_cast<Chips>(std::exchange(jackpots.levels[level].value, start));
    jackpots.lastWinAt = state_.now;
    // A single jackpot is announced as level 0, while several count from 1: index 0 of three
    // becomes 1.
    announcement.event("SlotsReceiveJackpot",
                       {{"userId", winner["userId"]},
                        {"nickName", winner["nickname"]},
                        {"icon", winner["icon"]},
                        {"machineId", machine.id},
                        {"jackpotWin", amount},
                        {"jackpotLevel", jackpots.levels.size() == 1 ? 0 : static_cast<int>(level) + 1}});
    nextUpdate_ = 0;  // sends the new value with the next tick
    return amount;
}

void RoomJackpots::addRoomUpdate(Reply& reply) const {
    if (!state_.seat || state_.seat->tournament || state_.seat->machine->jackpotStarts.empty()) return;
    Json fields = {{"room", state_.seat->room}};
    addFields(*state_.seat->machine, fields);
    reply.room("UpdateRoomMessage", fields);
}

void RoomJackpots::drawBotWins(const Machine& machine, MachineJackpots& jackpots, Reply& reply) {
    for (std::size_t i = 0; i < jackpots.levels.size(); ++i) {
        Level& level = jackpots.levels[i];
        if (state_.now < level.nextBotWinAt) continue;
        // 0 means not planned yet: this pass only sets a time and pays nothing. For a start value
        // of 600000 the mean is 1000 seconds, which gives a wait of 0 to 1500 seconds the first
        // time and 500 to 1500 later.
        const bool first = level.nextBotWinAt == 0;
        const double meanSeconds = static_cast<double>(machine.jackpotStarts[i]) / BOT_WIN_CHIPS_PER_SECOND;
        level.nextBotWinAt =
            state_.now + state_.botRandom.real(first ? 0 : meanSeconds / 2, 1.5 * meanSeconds);
        // A win due within 20 seconds of another on the same machine is dropped, not postponed;
        // the next time is already set. As payOut() sets lastWinAt, two levels of a machine cannot
        // go to bots in one tick.
        if (first || state_.now - jackpots.lastWinAt < MIN_SECONDS_BETWEEN_WINS) continue;
        const Account& own = state_.account;
        // Keeps the bot from appearing under the player's own name or picture.
        payOut(machine, i, createBotPlayer(state_.botRandom, {own.icon, own.nickname}), reply);
    }
}

bool RoomJackpots::tick(bool bots, Reply& reply) {
    // Moves nextUpdate_ off 0 first, so that 0 at the end of the tick means that a bot has won
    // during it.
    if (state_.now >= nextUpdate_) {
        nextUpdate_ = state_.now + UPDATE_INTERVAL_SECONDS;
        addRoomUpdate(reply);
    }
    constexpr double SUSPENDED_SECONDS = 60;  // longer gaps count like a closed game
    double passed = state_.now - std::exchange(lastGrowthAt_, state_.now);
    const bool wasSuspended = passed > SUSPENDED_SECONDS;
    if (wasSuspended) passed = 0;
    for (auto& [id, jackpots] : jackpots_) {
        for (Level& level : jackpots.levels) {
            // Has the bots' wins planned anew; otherwise those that fell due during the gap would
            // come at once.
            if (wasSuspended) level.nextBotWinAt = 0;
            // At a growth of 3000, 10 seconds add 1000.
            level.value += level.growth * passed / GROWTH_INTERVAL_SECONDS;
        }
        if (bots) drawBotWins(*state_.catalogue.find(id), jackpots, reply);
    }
    return nextUpdate_ == 0;  // set by payOut()
}

CommandError RoomJackpots::listValues(const Parameters&, Reply& reply) {
    Json list = Json::array();
    for (const auto& [id, jackpots] : jackpots_) {
        std::string values, speeds;
        for (const Level& level : jackpots.levels) {
            // Both texts grow together, so one separator fits both; two levels give a text like
            // "500000#1000000".
            const char* separator = values.empty() ? "" : "#";
            values += separator + std::to_string(factor() * static_cast<Chips>(level.value));
            speeds += separator + std::to_string(factor() * static_cast<Chips>(level.growth));
        }
        list.push_back({{"mi", id}, {"j", values}, {"a", speeds}});
    }
    reply.response("getjackpotvalues",
                   {{"f", GROWTH_INTERVAL_SECONDS}, {"a", MAX_GROWTH * factor()}, {"l", list}});
    return {};
}

Json RoomJackpots::toJson() const {
    Json machines = Json::object();
    // Growth is not saved, as the constructor draws it anew.
    for (const auto& [id, jackpots] : jackpots_)
        for (const Level& level : jackpots.levels) machines[std::to_string(id)].push_back(level.value);
    return machines;
}

void RoomJackpots::restore(const Json& json) {
    for (auto& [id, jackpots] : jackpots_) {
        const auto values = saved(json, std::to_string(id).c_str(), std::vector<double>());
        // If the number of levels differs from the saved one, the machine keeps the values it has.
        if (values.size() != jackpots.levels.size()) continue;
        // The lower bound is the level's present value, so this belongs right after construction,
        // while that is still the start value: anything saved below the start is raised to it.
        for (std::size_t i = 0; i < values.size(); ++i)
            jackpots.levels[i].value = std::clamp(values[i], jackpots.levels[i].value, double{MAX_CHIPS});
    }
}

}  // namespace server
