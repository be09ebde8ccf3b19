#include "server/room/RoomPlayers.h"

#include <algorithm>

#include "server/hall/Prices.h"
#include "server/room/BotPlayer.h"

namespace server {

namespace {

// Beside the reels is room for four, but the third would sit on the large figure to the right of them.
constexpr std::size_t FEWEST = 1, MOST = 2;
constexpr double STAY_SHORTEST = 60, STAY_LONGEST = 240;
constexpr double ARRIVAL_SOONEST = 30, ARRIVAL_LATEST = 90;
constexpr double PLAY_SOONEST = 4, PLAY_LATEST = 15;
// Chance each time that somebody plays. By these they win as often as the player does, and as much.
constexpr double BIG_WIN = 0.016, SMALL_WIN = 0.35, GIFT = 0.01;

}  // namespace

void RoomLife::addCommands(CommandTable& table) {
    table.add("getonlineusers", this, &RoomLife::getOnlineUsers);
    table.add("publicmessage", this, &RoomLife::publicMessage);
    table.add("buygift", this, &RoomLife::buyGift);
}

void RoomLife::enterRoom(const std::string& room, const std::vector<Json>& rivals, Reply& reply) {
    if (room != room_) {
        room_ = room;
        players_.clear();
        for (const Json& rival : rivals) seat(rival);
        if (rivals.empty() && lively_) fill();
    }
    introduce(reply);
}

void RoomLife::leaveRoom() {
    room_.clear();
    players_.clear();
}

void RoomLife::seat(Json record) {
    record["playId"] = ++lastNumber_;
    players_.push_back({std::move(record), world_.now + world_.botRandom.seconds(PLAY_SOONEST, PLAY_LATEST),
                        world_.now + world_.botRandom.seconds(STAY_SHORTEST, STAY_LONGEST)});
}

void RoomLife::invite() {
    std::set<std::string> taken{world_.account.icon, world_.account.nickname};
    for (const Player& player : players_) taken.insert({player.record["icon"], player.record["nickname"]});
    seat(inventPlayer(world_.botRandom, taken));
}

void RoomLife::fill() {
    const auto count = static_cast<std::size_t>(world_.botRandom.whole(FEWEST, MOST));
    while (players_.size() < count) invite();
    nextArrival_ = world_.now + world_.botRandom.seconds(ARRIVAL_SOONEST, ARRIVAL_LATEST);
}

void RoomLife::introduce(Reply& reply) const {
    const Account& account = world_.account;
    reply.roomPlayer({{"playId", OWN_NUMBER},
                      {"userId", std::to_string(account.userId)},
                      {"nickname", account.nickname},
                      {"icon", account.icon},
                      {"chips", account.chips},
                      {"vipLevel", account.vipLevel}});
    for (const Player& player : players_) reply.roomPlayer(player.record);
}

void RoomLife::tick(const Send& send) {
    if (!lively_ || !world_.seat || world_.seat->race) return;
    for (Player& player : players_)
        if (player.playsAt <= world_.now) play(player, send);
    sayGoodbye(send);
    if (nextArrival_ <= world_.now) arrive(send);
}

void RoomLife::play(Player& player, const Send& send) {
    Random& random = world_.botRandom;
    player.playsAt = world_.now + random.seconds(PLAY_SOONEST, PLAY_LATEST);
    Json& record = player.record;
    Chips chips = record["chips"];
    Chips stake = std::max<Chips>(250, chips / 200);
    bool bigWin = random.chance(BIG_WIN);
    chips += bigWin ? 15 * stake : random.chance(SMALL_WIN) ? stake : -stake;
    record["chips"] = std::max<Chips>(chips, 5000);

    Reply reply;
    reply.roomPlayer(record);
    reply.room(PLAYER_CHIPS, {{"uid", record["userId"]},
                              {"nickname", record["nickname"]},
                              {"head", record["icon"]},
                              {"vipLevel", record["vipLevel"]},
                              {"vipDate", 0},
                              {"diamond", 0},
                              {"chips", record["chips"]}});
    if (bigWin) reply.answer("bigwin", {{"u", record["userId"]}, {"im", random.chance(0.2)}});
    if (random.chance(GIFT))
        reply.event("BuyGiftInGameMessage", {{"from_id", record["playId"]},
                                             {"to_id_list", {OWN_NUMBER}},
                                             {"gift_id", random.pick(gifts()).id}});
    send(reply);
}

void RoomLife::sayGoodbye(const Send& send) {
    while (players_.size() > FEWEST) {
        const auto leaver =
            std::ranges::find_if(players_, [this](const Player& p) { return p.leavesAt <= world_.now; });
        if (leaver == players_.end()) return;
        Reply reply;
        reply.room("UserExitRoomMessage", {{"room", world_.seat->room}, {"uid", leaver->record["userId"]}});
        send(reply);
        players_.erase(leaver);
    }
}

void RoomLife::arrive(const Send& send) {
    nextArrival_ = world_.now + world_.botRandom.seconds(ARRIVAL_SOONEST, ARRIVAL_LATEST);
    if (players_.size() >= MOST) return;
    invite();
    const Json& record = players_.back().record;
    Reply reply;
    reply.roomPlayer(record);
    reply.room("UserEnterRoomMessage", {{"room", world_.seat->room},
                                        {"playerId", record["playId"]},
                                        {"uid", record["userId"]},
                                        {"nickname", record["nickname"]},
                                        {"head", record["icon"]},
                                        {"chips", record["chips"]}});
    send(reply);
}

Refusal RoomLife::getOnlineUsers(const Parameters& parameters, Reply& reply) {
    Json list = Json::array();
    auto wanted = static_cast<std::size_t>(std::max<std::int64_t>(0, parameters.number("c", 0)));
    for (const Player& player : players_) {
        if (list.size() >= wanted) break;
        list.push_back(
            {{"u", player.record["userId"]}, {"n", player.record["nickname"]}, {"i", player.record["icon"]}});
    }
    reply.answer("getonlineusers", {{"c", players_.size()}, {"l", list}});
    return {};
}

Refusal RoomLife::publicMessage(const Parameters& parameters, Reply& reply) {
    if (!world_.seat) return {Error::NotInRoom, "no machine was entered"};
    reply.room("PublicMessage", {{"sender", std::to_string(world_.account.userId)},
                                 {"message", parameters.text("message")},
                                 {"room", world_.seat->room}});
    return {};
}

bool RoomLife::isHere(std::int64_t number) const {
    return !room_.empty() &&
           (number == OWN_NUMBER || std::ranges::any_of(players_, [=](const Player& player) {
                return player.record["playId"] == number;
            }));
}

// Nobody pays for a gift to somebody who has gone meanwhile.
Refusal RoomLife::buyGift(const Parameters& parameters, Reply& reply) {
    const auto gift = std::ranges::find(gifts(), parameters.number("gift", 0), &Gift::id);
    auto receivers = parameters.numbers("to");
    std::erase_if(receivers, [this](std::int64_t number) { return !isHere(number); });
    if (gift == gifts().end() || receivers.empty())
        return {Error::BadParameter, "no such gift or nobody to get it"};

    const auto count = static_cast<Chips>(receivers.size());
    Account& account = world_.account;
    if (account.chips < gift->chips * count) return {Error::NotEnoughChips, "not enough chips"};
    if (account.gems < gift->gems * count) return {Error::NotEnoughGems, "not enough gems"};
    account.charge(gift->chips * count);
    account.addGems(-gift->gems * count);
    reply.playerChanged();
    reply.event("BuyGiftInGameMessage",
                {{"from_id", OWN_NUMBER}, {"to_id_list", receivers}, {"gift_id", gift->id}});
    return {};
}

}  // namespace server
