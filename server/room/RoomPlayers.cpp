#include "server/room/RoomPlayers.h"

#include <algorithm>

#include "server/hall/Prices.h"
#include "server/room/BotPlayer.h"

namespace server {

namespace {

// On many machines, a third player would cover the animated character on the right.
constexpr std::size_t MIN_BOTS = 1, MAX_BOTS = 2;
constexpr double MIN_STAY_SECONDS = 60, MAX_STAY_SECONDS = 240;
constexpr double MIN_ARRIVAL_SECONDS = 30, MAX_ARRIVAL_SECONDS = 90;
constexpr double MIN_SPIN_INTERVAL_SECONDS = 4, MAX_SPIN_INTERVAL_SECONDS = 15;
// Chances per spin of a bot. They make bots win about as often and as much as the player.
constexpr double BIG_WIN_CHANCE = 0.016, SMALL_WIN_CHANCE = 0.35, GIFT_CHANCE = 0.01;

}  // namespace

void RoomPlayers::addCommands(CommandTable& table) {
    table.add("getonlineusers", this, &RoomPlayers::getOnlineUsers);
    table.add("publicmessage", this, &RoomPlayers::publicMessage);
    table.add("buygift", this, &RoomPlayers::buyGift);
}

void RoomPlayers::enterRoom(const std::string& room, const std::vector<Json>& rivals, Reply& reply) {
    if (room != room_) {
        room_ = room;
        players_.clear();
        for (const Json& rival : rivals) addPlayer(rival);
        if (rivals.empty() && hasBots_) addBots();
    }
    addPlayerRecords(reply);
}

void RoomPlayers::leaveRoom() {
    room_.clear();
    players_.clear();
}

void RoomPlayers::addPlayer(Json record) {
    record["playId"] = ++lastPlayId_;
    players_.push_back(
        {std::move(record),
         state_.now + state_.botRandom.real(MIN_SPIN_INTERVAL_SECONDS, MAX_SPIN_INTERVAL_SECONDS),
         state_.now + state_.botRandom.real(MIN_STAY_SECONDS, MAX_STAY_SECONDS)});
}

void RoomPlayers::addBot() {
    std::set<std::string> taken{state_.account.icon, state_.account.nickname};
    for (const Player& player : players_) taken.insert({player.record["icon"], player.record["nickname"]});
    addPlayer(createBotPlayer(state_.botRandom, taken));
}

void RoomPlayers::addBots() {
    const auto count = static_cast<std::size_t>(state_.botRandom.whole(MIN_BOTS, MAX_BOTS));
    while (players_.size() < count) addBot();
    nextArrival_ = state_.now + state_.botRandom.real(MIN_ARRIVAL_SECONDS, MAX_ARRIVAL_SECONDS);
}

void RoomPlayers::addPlayerRecords(Reply& reply) const {
    const Account& account = state_.account;
    reply.roomPlayer({{"playId", OWN_PLAY_ID},
                      {"userId", std::to_string(account.userId)},
                      {"nickname", account.nickname},
                      {"icon", account.icon},
                      {"chips", account.chips},
                      {"vipLevel", account.vipLevel}});
    for (const Player& player : players_) reply.roomPlayer(player.record);
}

void RoomPlayers::tick(Reply& reply) {
    if (!hasBots_ || !state_.seat || state_.seat->tournament) return;
    for (Player& player : players_)
        if (player.nextSpinAt <= state_.now) play(player, reply);
    removeLeavingBots(reply);
    if (nextArrival_ <= state_.now) addArrivingBot(reply);
}

void RoomPlayers::play(Player& player, Reply& reply) {
    Random& random = state_.botRandom;
    player.nextSpinAt = state_.now + random.real(MIN_SPIN_INTERVAL_SECONDS, MAX_SPIN_INTERVAL_SECONDS);
    Json& record = player.record;
    Chips chips = record["chips"];
    Chips bet = std::max<Chips>(250, chips / 200);
    bool bigWin = random.chance(BIG_WIN_CHANCE);
    chips += bigWin ? 15 * bet : random.chance(SMALL_WIN_CHANCE) ? bet : -bet;
    record["chips"] = std::max<Chips>(chips, 5000);

    reply.roomPlayer(record);
    reply.room(PLAYER_CHIPS, {{"uid", record["userId"]},
                              {"nickname", record["nickname"]},
                              {"head", record["icon"]},
                              {"vipLevel", record["vipLevel"]},
                              {"vipDate", 0},
                              {"diamond", 0},
                              {"chips", record["chips"]}});
    if (bigWin) reply.response("bigwin", {{"u", record["userId"]}, {"im", random.chance(0.2)}});
    if (random.chance(GIFT_CHANCE))
        reply.event("BuyGiftInGameMessage", {{"from_id", record["playId"]},
                                             {"to_id_list", {OWN_PLAY_ID}},
                                             {"gift_id", random.pick(gifts()).id}});
}

void RoomPlayers::removeLeavingBots(Reply& reply) {
    while (players_.size() > MIN_BOTS) {
        const auto leaver =
            std::ranges::find_if(players_, [this](const Player& p) { return p.leavesAt <= state_.now; });
        if (leaver == players_.end()) return;
        reply.room("UserExitRoomMessage", {{"room", state_.seat->room}, {"uid", leaver->record["userId"]}});
        players_.erase(leaver);
    }
}

void RoomPlayers::addArrivingBot(Reply& reply) {
    nextArrival_ = state_.now + state_.botRandom.real(MIN_ARRIVAL_SECONDS, MAX_ARRIVAL_SECONDS);
    if (players_.size() >= MAX_BOTS) return;
    addBot();
    const Json& record = players_.back().record;
    reply.roomPlayer(record);
    reply.room("UserEnterRoomMessage", {{"room", state_.seat->room},
                                        {"playerId", record["playId"]},
                                        {"uid", record["userId"]},
                                        {"nickname", record["nickname"]},
                                        {"head", record["icon"]},
                                        {"chips", record["chips"]}});
}

CommandError RoomPlayers::getOnlineUsers(const Parameters& parameters, Reply& reply) {
    Json list = Json::array();
    auto wanted = static_cast<std::size_t>(std::max<std::int64_t>(0, parameters.number("c", 0)));
    for (const Player& player : players_) {
        if (list.size() >= wanted) break;
        list.push_back(
            {{"u", player.record["userId"]}, {"n", player.record["nickname"]}, {"i", player.record["icon"]}});
    }
    reply.response("getonlineusers", {{"c", players_.size()}, {"l", list}});
    return {};
}

CommandError RoomPlayers::publicMessage(const Parameters& parameters, Reply& reply) {
    reply.room("PublicMessage", {{"sender", std::to_string(state_.account.userId)},
                                 {"message", parameters.text("message")},
                                 {"room", state_.seat->room}});
    return {};
}

bool RoomPlayers::isInRoom(std::int64_t number) const {
    return !room_.empty() &&
           (number == OWN_PLAY_ID || std::ranges::any_of(players_, [=](const Player& player) {
                return player.record["playId"] == number;
            }));
}

// Players who have left the room are removed from the receivers, so that no gift for them is paid.
CommandError RoomPlayers::buyGift(const Parameters& parameters, Reply& reply) {
    const auto gift = std::ranges::find(gifts(), parameters.number("gift", 0), &Gift::id);
    auto receivers = parameters.numbers("to");
    std::erase_if(receivers, [this](std::int64_t number) { return !isInRoom(number); });
    if (gift == gifts().end() || receivers.empty())
        return {ErrorCode::BadParameter, "no such gift, or no receiver in this room"};

    const auto count = static_cast<Chips>(receivers.size());
    Account& account = state_.account;
    if (account.chips < gift->chips * count) return {ErrorCode::NotEnoughChips, "not enough chips"};
    if (account.gems < gift->gems * count) return {ErrorCode::NotEnoughGems, "not enough gems"};
    account.charge(gift->chips * count);
    account.addGems(-gift->gems * count);
    reply.addPlayerUpdate();
    reply.event("BuyGiftInGameMessage",
                {{"from_id", OWN_PLAY_ID}, {"to_id_list", receivers}, {"gift_id", gift->id}});
    return {};
}

}  // namespace server
