#include <gtest/gtest.h>

#include <algorithm>
#include <filesystem>
#include <fstream>

#include "server/hall/Prices.h"
#include "tests/server/Client.h"

namespace server {
namespace {

constexpr bool NOT_DEVELOPER = false;
constexpr double HOUR = 3600;

std::string enter(Client& client, int machine) {
    return nameOf(client.request("playslots", {{"mi", machine}}).back());
}

TEST(Hall, ActivityOpensAMachineForSomeHours) {
    Client client({}, NOT_DEVELOPER);
    client.request("login");
    const auto running = [&] { return fieldsOf(client.request("getuserlevel"), "getuserlevel")["al"]; };
    for (int hour = 0; hour < 24 && running().empty(); ++hour) client.wait(HOUR);
    ASSERT_EQ(running().size(), 1U);
    const int machine = static_cast<int>(number(running()[0], "i"));
    const auto unlocked = [&] { return fieldsOf(client.request("getuserlevel"), "getuserlevel")["ml"]; };
    const auto unlockedBefore = unlocked();
    EXPECT_EQ(enter(client, machine), "success");
    EXPECT_EQ(unlocked(), unlockedBefore) << "an activity opens the machine, but does not unlock it";
    client.server().forceNextSpin({"freespin"});
    client.spin();
    client.request("exitroom");
    client.wait(3 * HOUR);
    EXPECT_TRUE(running().empty());
    EXPECT_EQ(enter(client, machine), "success") << "pending free spins keep the machine open";
    for (int spin = 0; spin < 20; ++spin) {
        client.server().forceNextSpin({"none"});
        client.spin();
        EXPECT_EQ(enter(client, machine), "success")
            << "the machine stays open while the player is in its room";
    }
    client.server().forceNextSpin({"freespin"});
    client.spin();
    const Chips before = client.chips();
    client.request("exitroom");
    EXPECT_EQ(enter(client, machine), "refused 2005")
        << "free spins that were won after the end of the activity do not keep the machine open";
    EXPECT_GT(client.chips(), before) << "the server plays and pays the remaining free spins";
}

TEST(Hall, ActivityFollowsTheWallClock) {
    Client client({}, NOT_DEVELOPER);
    client.request("login");
    client.moveClock(-29 * HOUR);
    int hours = 0;
    for (int hour = 0; hour < 24; ++hour, client.wait(HOUR)) {
        const Json running = fieldsOf(client.request("getuserlevel"), "getuserlevel")["al"];
        if (running.empty()) continue;
        ++hours;
        const double left = static_cast<double>(number(running[0], "e")) - client.clock();
        EXPECT_GT(left, 0);
        EXPECT_LE(left, 2 * HOUR);
    }
    EXPECT_EQ(hours, 6);
}

TEST(Hall, WorldUnlocksDoNotCountInTheLobby) {
    Client client({}, NOT_DEVELOPER);
    client.request("login", {{"edition", "Ovenna"}});
    client.request("unlock", {{"i", EGYPT}, {"ct", 1}});  // the first machine of the first world
    EXPECT_EQ(enter(client, EGYPT), "success");
    // Tries to unlock another machine with gems, which can't be spent in themed worlds.
    EXPECT_EQ(nameOf(client.request("unlock", {{"i", 79}, {"ct", 1}}).back()), "refused 2005");
    EXPECT_EQ(client.server().account().gems, 100);
    client.request("exitroom");
    client.request("login");
    EXPECT_EQ(enter(client, EGYPT), "refused 2005");
}

TEST(Hall, FirstPaymentOfferLastsOneDayAtAnyClockSetting) {
    const auto bought = [](double hoursAfterSpin, double hoursSet = 0) {
        Client client = Client::atMachine(FARM);
        client.request("login", {{"edition", "Brasko"}});
        client.request("spin", {{"b", 10}, {"l", 25}, {"hm", 1}, {"ct", 3}, {"eb", 0}});
        client.wait(hoursAfterSpin * HOUR);
        client.moveClock(hoursSet * HOUR);
        const Chips before = client.chips();
        for (int i = 0; i < 2; ++i) client.request("purchase", {{"pack", i}});
        return client.chips() - before;
    };
    const Chips packs = storePacks()[0].chips + storePacks()[1].chips;
    EXPECT_EQ(bought(23), 2 * packs);
    EXPECT_EQ(bought(25), packs);
    EXPECT_EQ(bought(23, 48), 2 * packs);
    EXPECT_EQ(bought(25, -720), packs);
}

// Lets time pass, or changes the clock.
struct TimeStep {
    std::vector<Batch> (Client::*method)(double);
    double hours;

    void operator()(Client& client) const { (client.*method)(hours * HOUR); }
};
constexpr auto WAIT = &Client::wait, MOVE = &Client::moveClock,
               MOVE_WHILE_CLOSED = &Client::moveClockWhileClosed;

std::ostream& operator<<(std::ostream& out, const TimeStep& time) {
    return out << (time.method == WAIT ? "after " : "clock moved by ") << time.hours << " h";
}

TEST(Hall, StorePackIsAvailableOncePerDayAtAnyClockSetting) {
    struct Case {
        TimeStep time;
        int pack;
        const char* result;
    };
    constexpr const char *TAKEN = "success", *GONE = "refused 1003";
    constexpr double YEAR = 365 * 24;
    Client client;
    client.request("login");
    client.wait(36'800);  // until midnight
    for (const Case& c : {Case{{WAIT, 0}, 0, TAKEN},
                          {{WAIT, 0}, 0, GONE},
                          {{WAIT, 0}, 3, TAKEN},
                          {{WAIT, 23.9}, 0, GONE},
                          {{WAIT, 0.2}, 0, TAKEN},
                          {{MOVE, -72}, 0, GONE},
                          {{MOVE, -72}, 0, GONE},
                          {{MOVE, 144}, 0, GONE},
                          {{MOVE_WHILE_CLOSED, -24}, 0, GONE},
                          {{MOVE_WHILE_CLOSED, 24}, 0, GONE},
                          {{MOVE, YEAR}, 0, TAKEN},
                          {{MOVE, -YEAR}, 0, GONE},
                          {{WAIT, 23.9}, 0, TAKEN /* no year-long wait */},
                          {{MOVE, 72}, 0, GONE},
                          {{MOVE, -72}, 0, GONE},
                          {{WAIT, 24}, 0, TAKEN}}) {
        SCOPED_TRACE(testing::PrintToString(c.time));
        c.time(client);
        const Chips before = client.chips();
        EXPECT_EQ(nameOf(client.request("purchase", {{"pack", c.pack}}).back()), c.result);
        EXPECT_EQ(client.chips() - before, c.result == TAKEN ? storePacks()[c.pack].chips : 0);
    }
}

TEST(Hall, HourlyBonusIsPaidOncePerHourAtAnyClockSetting) {
    struct Step {
        TimeStep time;
        bool isReady;
    };
    Client client;
    client.request("login");
    for (const Step& step : {Step{{WAIT, 0}, true},
                             {{WAIT, 0.5}, false},
                             {{MOVE, -24}, false},
                             {{MOVE, 48}, false},
                             {{MOVE, -24}, false},
                             {{MOVE_WHILE_CLOSED, -24}, false},
                             {{MOVE_WHILE_CLOSED, 24}, false},
                             {{WAIT, 0.6}, true},
                             {{MOVE, -24}, false},
                             {{WAIT, 1}, true}}) {
        step.time(client);
        EXPECT_EQ(nameOf(client.request("specialbonus").back()) == "success", step.isReady) << step.time;
    }
}

TEST(Hall, VideoRewardsAreLimitedPerDayAtAnyClockSetting) {
    for (const auto& [kind, perDay] : {std::pair{1, 5}, {10, 1}, {11, 1}, {2, 0}}) {
        Client client;
        client.request("login");
        const auto rewarded = [&client, videoKind = kind] {
            int times = 0;
            while (times < 9 &&
                   nameOf(client.request("videowatched", {{"kind", videoKind}}).back()) == "success")
                ++times;
            return times;
        };
        EXPECT_EQ(rewarded(), perDay) << kind;
        client.moveClock(-24 * HOUR);
        EXPECT_EQ(rewarded(), 0) << kind;
        client.wait(48 * HOUR);
        EXPECT_EQ(rewarded(), perDay) << kind;
    }
}

class TimeZone : public testing::Test {
  protected:
    ~TimeZone() override { travelTo("UTC0"); }
    static void travelTo(const char* zone) { setenv("TZ", zone, 1); }
};

TEST_F(TimeZone, DayStartsAtLocalMidnight) {
    constexpr double MOMENT = 0.5;  // the store counts the seconds down, so players tap at once
    for (const auto& [zone, secondsLeft] : {std::pair{"EST5", 54'800}, {"JST-9", 4'400}}) {
        travelTo(zone);
        Client client;  // at 13:46:40 UTC
        client.request("login");
        client.request("dailywheel");
        const auto isReady = [&] {
            return client.server().account().playerRecord()["dailyWheelReady"] == true;
        };
        client.wait(secondsLeft - MOMENT);
        EXPECT_FALSE(isReady()) << zone;
        client.wait(MOMENT);
        EXPECT_TRUE(isReady()) << zone;
    }
}

TEST_F(TimeZone, TravellingDoesNotRepeatDays) {
    constexpr const char *TOKYO = "JST-9", *LOS_ANGELES = "PST8";
    travelTo(TOKYO);
    Client client;
    client.request("login");
    int turned = 0;
    for (int flight = 0; flight < 10; ++flight) {
        travelTo(flight % 2 == 0 ? LOS_ANGELES : TOKYO);
        client.wait(12 * HOUR);
        turned += nameOf(client.request("dailywheel").back()) == "success";
    }
    EXPECT_GE(turned, 5);
    EXPECT_LE(turned, 6);
}

class SavedAccount : public testing::Test {
  protected:
    SavedAccount() { std::filesystem::create_directories(folder_); }
    ~SavedAccount() override { std::filesystem::remove_all(folder_); }

    Options with(const Json& account) const {
        Options options;
        options.dataFile = folder_ / "server.json";
        std::ofstream(options.dataFile) << Json{{"account", account}};
        return options;
    }

  private:
    const std::filesystem::path folder_ = std::filesystem::temp_directory_path() / "account";
};

TEST_F(SavedAccount, BankruptBonusGrowsWithTheLevelAndReturnsDaily) {
    Client client(with({{"chips", 500}, {"level", 45}, {"bankruptLeft", 0}, {"bonusDay", 11}}));
    client.request("login");
    client.request("bankruptbonus");
    EXPECT_EQ(client.chips(), 500);
    // Lets the player stay in the game overnight. The new rewards arrive without a request.
    const auto batches = client.wait(24 * HOUR);
    ASSERT_EQ(batches.size(), 1U);
    const Json record = fieldsOf(batches[0].messages, "record");
    EXPECT_EQ(record["brokeRemain"], 3);
    EXPECT_EQ(record["dailyWheelReady"], true);
    client.request("bankruptbonus");
    EXPECT_EQ(client.chips(), 50'500);
    EXPECT_EQ(client.server().account().daily.bankruptBonusesLeft, 2);
}

TEST_F(SavedAccount, InWorldsBankruptBonusAlsoCoversTheMinimumBet) {
    struct Case {
        int level;
        Chips chips, after;
    };
    for (const Case& c : {Case{1, 1'000, 11'000}, Case{1, 1'001, 1'001}, Case{150, 9'999, 409'999},
                          Case{150, 10'000, 10'000}}) {
        Client client(with({{"chips", c.chips}, {"level", c.level}}));
        client.request("login", {{"edition", "Brasko"}});
        client.request("bankruptbonus");
        EXPECT_EQ(client.chips(), c.after) << c.level;
    }
}

TEST_F(SavedAccount, RewardsGrowWithTheBets) {
    struct Case {
        const char* edition;
        int level;
        Chips times;
    };
    for (const Case& c :
         {Case{"", 1, 1}, {"", 60, 10}, {"", 150, 40}, {"Brasko", 1, 1}, {"Brasko", 150, 40}}) {
        SCOPED_TRACE(c.edition + std::to_string(c.level));
        Client client(with({{"chips", 0},
                            {"level", c.level},
                            {"bonusDay", 11},
                            {"quests", {{"done", {50, 0, 0}}}},
                            {"festivalGifts", 1}}));
        client.request("login", {{"edition", c.edition}});
        const auto rewardOf = [&](const char* command, const Json& parameters = Json::object()) {
            const Chips before = client.chips();
            client.request(command, parameters);
            return client.chips() - before;
        };
        EXPECT_EQ(rewardOf("purchase", {{"pack", 0}}), c.times * storePacks()[0].chips);
        EXPECT_EQ(rewardOf("videowatched", {{"kind", 1}}), c.times * 2000);
        EXPECT_EQ(rewardOf("claimquest", {{"quest", 0}}), c.times * QUESTS[0].reward);
        EXPECT_EQ(rewardOf("openfestivalgift"), c.times * FESTIVAL_GIFT_CHIPS);
        EXPECT_EQ(rewardOf("ratereward"), c.times * RATING_REWARD_CHIPS);
        EXPECT_EQ(rewardOf("specialbonus"), c.times * hourlyBonus(c.level, 1));
        EXPECT_EQ(std::ranges::count(dailyWheelPrizes(), rewardOf("dailywheel") / c.times), 1);
    }
}

}  // namespace
}  // namespace server
