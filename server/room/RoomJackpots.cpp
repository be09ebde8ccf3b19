#include "server/room/RoomJackpots.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "server/room/BotPlayer.h"
#include "server/store/SavedValues.h"

namespace server {

namespace {

constexpr int INTERVAL = 30;                   // seconds in which a jackpot grows by its speed
constexpr int SLOWEST = 3000, FASTEST = 5000;  // the client takes a fall by more than FASTEST for a win
constexpr double UPDATE_EVERY = 10;
constexpr double WINS_APART = 20;
// Other players win one as often as its size lets one believe: half a million four times an hour, ten million
// every few hours.
constexpr double CHIPS_A_SECOND = 600;

}  // namespace

RoomJackpots::RoomJackpots(World& world) : world_(world) {
    for (const Machine& machine : world.catalogue.machines()) {
        for (Chips start : machine.jackpotStarts) {
            double speed = world.botRandom.whole(SLOWEST, FASTEST);
            jackpots_[machine.id].levels.push_back({static_cast<double>(start), speed});
        }
    }
}

void RoomJackpots::describe(const Machine& machine, Json& fields) const {
    auto found = jackpots_.find(machine.id);
    if (found == jackpots_.end()) return;
    int number = 1;
    for (const Level& level : found->second.levels)
        fields["j" + std::to_string(number++)] = factor() * static_cast<Chips>(level.value);
}

std::vector<Chips> RoomJackpots::values(const Machine& machine) const {
    std::vector<Chips> values;
    const auto found = jackpots_.find(machine.id);
    if (found == jackpots_.end()) return values;
    for (const Level& level : found->second.levels)
        values.push_back(factor() * static_cast<Chips>(level.value));
    return values;
}

Chips RoomJackpots::win(const Machine& machine, std::size_t level, Reply& reply) {
    const Account& player = world_.account;
    return take(
        machine, level,
        {{"userId", std::to_string(player.userId)}, {"nickname", player.nickname}, {"icon", player.icon}},
        reply);
}

Chips RoomJackpots::take(const Machine& machine, std::size_t level, const Json& winner, Reply& news) {
    MachineJackpots& jackpots = jackpots_[machine.id];
    const auto start = static_cast<double>(machine.jackpotStarts[level]);
    const Chips amount = factor() * static_cast<Chips>(std::exchange(jackpots.levels[level].value, start));
    jackpots.lastWin = world_.now;
    news.event("SlotsReceiveJackpot",
               {{"userId", winner["userId"]},
                {"nickName", winner["nickname"]},
                {"icon", winner["icon"]},
                {"machineId", machine.id},
                {"jackpotWin", amount},
                {"jackpotLevel", jackpots.levels.size() == 1 ? 0 : static_cast<int>(level) + 1}});
    nextUpdate_ = 0;  // its new value is told at once
    return amount;
}

void RoomJackpots::updateRoom(const Send& send) const {
    if (!world_.seat || world_.seat->race || !at(*world_.seat->machine)) return;
    Reply update;
    Json fields = {{"room", world_.seat->room}};
    describe(*world_.seat->machine, fields);
    update.room("UpdateRoomMessage", fields);
    send(update);
}

bool RoomJackpots::botWin(const Machine& machine, MachineJackpots& jackpots, const Send& send) {
    bool isWon = false;
    for (std::size_t i = 0; i < jackpots.levels.size(); ++i) {
        Level& level = jackpots.levels[i];
        if (world_.now < level.nextBotWin) continue;
        const bool first = level.nextBotWin == 0;
        const double usual = static_cast<double>(machine.jackpotStarts[i]) / CHIPS_A_SECOND;
        level.nextBotWin = world_.now + world_.botRandom.seconds(first ? 0 : usual / 2, 1.5 * usual);
        if (first || world_.now - jackpots.lastWin < WINS_APART) continue;
        const Account& own = world_.account;
        Reply news;
        take(machine, i, inventPlayer(world_.botRandom, {own.icon, own.nickname}), news);
        send(news);
        isWon = true;
    }
    return isWon;
}

bool RoomJackpots::tick(bool bots, const Send& send) {
    constexpr double ASLEEP = 60;  // the game has slept, which is like being closed
    double passed = grownAt_ < 0 ? 0 : std::max(0.0, world_.now - grownAt_);
    const bool hasSlept = passed > ASLEEP;
    if (hasSlept) passed = 0;
    grownAt_ = world_.now;
    bool isWon = false;
    for (auto& [id, jackpots] : jackpots_) {
        for (Level& level : jackpots.levels) {
            if (hasSlept) level.nextBotWin = 0;
            level.value += level.speed * passed / INTERVAL;
        }
        if (bots && botWin(*world_.catalogue.find(id), jackpots, send)) isWon = true;
    }

    if (world_.now >= nextUpdate_) {
        nextUpdate_ = world_.now + UPDATE_EVERY;
        updateRoom(send);
    }
    return isWon;
}

Refusal RoomJackpots::listValues(const Parameters&, Reply& reply) {
    Json list = Json::array();
    for (const auto& [id, jackpots] : jackpots_) {
        std::string values, speeds;
        for (const Level& level : jackpots.levels) {
            const char* separator = values.empty() ? "" : "#";
            values += separator + std::to_string(factor() * static_cast<Chips>(level.value));
            speeds += separator + std::to_string(factor() * static_cast<Chips>(level.speed));
        }
        list.push_back({{"mi", id}, {"j", values}, {"a", speeds}});
    }
    reply.answer("getjackpotvalues", {{"f", INTERVAL}, {"a", FASTEST * factor()}, {"l", list}});
    return {};
}

Json RoomJackpots::toJson() const {
    Json machines = Json::object();
    for (const auto& [id, jackpots] : jackpots_)
        for (const Level& level : jackpots.levels) machines[std::to_string(id)].push_back(level.value);
    return machines;
}

void RoomJackpots::restore(const Json& json) {
    for (auto& [id, jackpots] : jackpots_) {
        const auto values = saved(json, std::to_string(id).c_str(), std::vector<double>());
        if (values.size() != jackpots.levels.size()) continue;
        for (std::size_t i = 0; i < values.size(); ++i)
            jackpots.levels[i].value = std::clamp(values[i], jackpots.levels[i].value, double{MOST_CHIPS});
    }
}

}  // namespace server
