#include <gtest/gtest.h>

#include <map>
#include <numeric>

#include "server/Random.h"
#include "server/hall/Prices.h"
#include "tests/server/Client.h"

namespace server {
namespace {

// Tracks chips and gems by requests and responses, independently of the server's account.
class Bookkeeper {
  public:
    explicit Bookkeeper(const Account& account) : chips_(account.chips), gems_(account.gems) {}

    Chips chips() const { return chips_; }
    std::int64_t gems() const { return gems_; }

    void apply(const std::string& command, const Json& sent, const std::vector<Message>& messages) {
        bool settles = command == "spin" || command == "exitroom";
        if (settles) refundDoubleUp();
        if (!fieldsOf(messages, "success").is_null()) applyCommand(command, sent, messages);
        for (const Message& message : messages) {
            if (message.kind == Message::Kind::PlayerRecord)
                rewardMultiplier_ = message.fields["presentFactor"];
            if (message.name == "levelup") {
                chips_ += number(message.fields, "b");
                gems_ += number(message.fields, "c");
            }
            if (message.kind == Message::Kind::HostEvent && message.fields.is_object())
                applyEvent(message.fields);
        }
    }

  private:
    struct Room {
        int freeSpins = 0;
        bool series = false;
        Chips totalWin = 0;
        std::vector<bool> bonusInSeries;
    };

    void refundDoubleUp() { chips_ += std::exchange(doubleUpStake_, 0); }

    // Expects the win of finished free spins, which the server pays when the player leaves without claiming
    // it.
    void leave(Room& room) {
        if (room.series && room.freeSpins == 0) closeSeries(room);
    }

    void closeSeries(Room& room) {
        chips_ += std::exchange(room.totalWin, 0);
        room.series = false;
        room.freeSpins = 0;
    }

    void applyCommand(const std::string& command, const Json& sent, const std::vector<Message>& messages) {
        Json response = fieldsOf(messages, command);
        Room& room = rooms_[machine_];
        if (command == "playslots") {
            refundDoubleUp();
            if (machine_ != sent["mi"]) leave(room);
            machine_ = sent["mi"];
            Room& entered = rooms_[machine_];
            EXPECT_EQ(number(response, "f"), entered.freeSpins);
            EXPECT_EQ(number(response, "sw"), entered.totalWin);
        } else if (command == "exitroom") {
            leave(room);
        } else if (command == "spin") {
            applySpin(room, sent, response);
        } else if (command == "leavefreegame") {
            EXPECT_EQ(number(response, "w"), room.totalWin);
            chips_ += std::exchange(room.totalWin, 0);
            room.series = room.freeSpins > 0;
        } else if (command == "leavegameb") {
            bool inSeries = room.bonusInSeries.front() && room.series;
            room.bonusInSeries.erase(room.bonusInSeries.begin());
            (inSeries ? room.totalWin : chips_) += number(response, "b");
        } else if (command == "claimuserjackpot") {
            chips_ += number(response, "b");
        } else if (command == "playgamea") {
            doubleUpStake_ = sent["c"];
            chips_ -= doubleUpStake_;
            insurance_ = number(response, "ic");
        } else if (command == "betgamea") {
            Chips won = number(response, "w");
            EXPECT_EQ(won, doubleUpStake_ * payoutFactor(sent["t"], number(response, "c") % 4));
            const bool isInsured = sent.value("is", false);
            if (won > 0 || !isInsured) doubleUpStake_ = won;
            if (won == 0 && isInsured) gems_ -= insurance_;
            insurance_ = number(response, "ic");
        } else if (command == "leavegamea") {
            refundDoubleUp();
        } else if (command == "purchase") {
            chips_ += storePacks()[sent["pack"]].chips * rewardMultiplier_;
            gems_ += storePacks()[sent["pack"]].gems;
        } else if (command == "buygift") {
            const Gift& gift = gifts()[sent["gift"].get<std::size_t>() - 1];
            chips_ -= gift.chips;
            gems_ -= gift.gems;
        } else if (command == "ratereward") {
            chips_ += RATING_REWARD_CHIPS * rewardMultiplier_;
        }
    }

    // Returns the factor of the stake. Suits are diamonds, clubs, hearts, spades; guess 4 is red, 5 is black.
    static Chips payoutFactor(int guess, Chips suit) {
        if (guess < 4) return guess == suit ? 4 : 0;
        return guess - 4 == suit % 2 ? 2 : 0;
    }

    void applySpin(Room& room, const Json& sent, const Json& response) {
        Chips win = number(response, "w"), scatter = number(response, "sw");
        auto freeSpins = static_cast<int>(number(response, "f"));
        if (room.freeSpins > 0) {
            --room.freeSpins;
            room.totalWin += win;
        } else {
            closeSeries(room);
            chips_ += win - sent["b"].get<Chips>() * sent["l"].get<Chips>();
            room.series = freeSpins > 0;
            room.totalWin = room.series ? scatter : 0;
        }
        room.freeSpins += freeSpins;
        if (response["b"][0] == "1") room.bonusInSeries.push_back(room.series);
    }

    void applyEvent(const Json& event) {
        if (event.value("isGet", true)) chips_ += event.value("bonus", Chips{0});
        chips_ += event.value("nbonus", Chips{0});
        if (event.contains("jackpotWin") && event["userId"] == std::to_string(Account().userId))
            chips_ += event["jackpotWin"].get<Chips>();
    }

    Chips chips_;
    Chips doubleUpStake_ = 0;
    std::int64_t gems_;
    std::int64_t insurance_ = 0;  // for the next card
    Chips rewardMultiplier_ = 1;
    int machine_ = 0;
    std::map<int, Room> rooms_;
};

Json randomParameters(const std::string& command, Random& random) {
    static const std::vector<Json> bets = {10, 20, 50, 100, 200, 500, 7, 0, -10, "many", 1e300, nullptr};
    static const std::vector<Json> lines = {25, 25, 5, 20, 0, 26, -1};
    static const std::vector<std::string> outcomes = {"freespin", "bonus", "big", "levelup", "win"};
    if (command == "playslots")
        return {{"mi", random.pick(std::vector<int>{CASINO_FARM, EGYPT, FARM, 49, -3})}};
    if (command == "playgamea") return {{"c", random.whole(-10, 5000)}};
    if (command == "betgamea") return {{"t", random.whole(-1, 6)}, {"is", random.chance(0.2)}};
    if (command == "purchase") return {{"pack", random.whole(-1, 8)}};
    if (command == "buygift") return {{"gift", random.whole(0, 9)}, {"to", {1}}};
    if (command != "spin") return Json::object();
    Json spin = {{"b", random.pick(bets)}, {"l", random.pick(lines)}, {"hm", random.chance(0.9) ? 1 : 5}};
    if (random.chance(0.05)) spin["test"] = {random.pick(outcomes)};
    return spin;
}

// Random commands in random order, some of them invalid. Every change of chips and gems must be explained.
TEST(Money, IsConservedOver100000RandomCommands) {
    const std::vector<std::string> commands = {"playslots",
                                               "spin",
                                               "spin",
                                               "spin",
                                               "spin",
                                               "spin",
                                               "spin",
                                               "spin",
                                               "playfreegame",
                                               "leavefreegame",
                                               "playgameb",
                                               "betgameb",
                                               "leavegameb",
                                               "playgamea",
                                               "betgamea",
                                               "leavegamea",
                                               "claimuserjackpot",
                                               "exitroom",
                                               "unlock",
                                               "getuserlevel",
                                               "bankruptbonus",
                                               "specialbonus",
                                               "ratereward",
                                               "dailywheel",
                                               "purchase",
                                               "buygift",
                                               "betfreegame",
                                               "nonsense"};
    Client client;
    client.request("login");
    const Account& account = client.server().account();
    Bookkeeper books(account);
    Random random(42);
    for (int i = 0; i < 100'000 && !testing::Test::HasFailure(); ++i) {
        const std::string& command = random.pick(commands);
        // Skips most of these commands, so that most games are played to their end.
        if ((command == "exitroom" || command == "purchase") && !random.chance(0.05)) continue;
        Json parameters = randomParameters(command, random);
        auto messages = client.request(command, parameters);
        client.wait(random.chance(0.01) ? 3600 : 0.1);
        books.apply(command, parameters, messages);
        ASSERT_EQ(account.chips, books.chips()) << i << ": " << command << " " << parameters;
        ASSERT_EQ(account.gems, books.gems()) << i << ": " << command << " " << parameters;
        ASSERT_GE(account.chips, 0);
    }
}

Chips averageWheelPrize() {
    const std::vector<Chips>& prizes = dailyWheelPrizes();
    return std::accumulate(prizes.begin(), prizes.end(), Chips{0}) / static_cast<Chips>(prizes.size());
}

// Returns the average chips that the wheel, the store packs and the quests of a day pay together.
Chips dailyRewardChips() {
    Chips sum = averageWheelPrize();
    for (const StorePack& pack : storePacks()) sum += pack.chips;
    for (const QuestDefinition& quest : QUESTS) sum += quest.reward;
    return sum;
}

TEST(Money, GemsOfAMonthInsureLessThanFiveDaysOfRewards) {
    auto client = Client::atMachine(CASINO_FARM);
    const auto gems = [&] { return client.server().account().gems; };
    Chips stake = 0, price = 0;
    std::int64_t before = 0;
    const auto begin = [&] {
        stake = number(fieldsOf(client.spin("big"), "spin"), "w");
        before = gems();
        price = number(fieldsOf(client.request("playgamea", {{"c", stake}}), "playgamea"), "ic");
    };
    begin();
    std::int64_t monthlyGems = 0;
    for (const StorePack& pack : storePacks()) monthlyGems += 30 * pack.gems;
    EXPECT_LT(monthlyGems * stake / price, 5 * dailyRewardChips());

    for (bool isLost = false; !isLost;) {
        while (price > gems()) begin();  // after several wins the insurance costs more than the player has
        const Json card = fieldsOf(client.request("betgamea", {{"t", 4}, {"is", true}}), "betgamea");
        ASSERT_FALSE(card.is_null());
        isLost = card["w"] == "0";
        ASSERT_EQ(gems(), before - (isLost ? price : 0))
            << "the insurance costs gems only if the guess is lost";
        price = number(card, "ic");
    }
}

TEST(Money, NoSingleRewardDominates) {
    for (const int level : {1, 60, 100, 500})
        EXPECT_GT(averageWheelPrize(), hourlyBonus(level, MAX_VIP_LEVEL));
    Chips store = 0;
    for (const StorePack& pack : storePacks()) store += pack.chips;
    EXPECT_LT(store, dailyRewardChips() - store);
}

}  // namespace
}  // namespace server
