#include <gtest/gtest.h>

#include "server/tournament/TournamentType.h"
#include "tests/server/Client.h"

namespace server {
namespace {

constexpr int MEGA = 1, HI_LO = 3;
constexpr Chips MEGA_COST = 5000, HI_LO_COST = 10000;
constexpr Chips CREDITS = 30000, RACE_STAKE = 1000;

struct Habit {
    const char* name;
    int type;
    Chips cost;
    int spins;
    double secondsPerSpin;
    double least, most;  // of each chip paid
};

void playRace(Client& client, const Habit& habit) {
    const Json round{{"i", habit.type}, {"mi", FARM}};
    while (fieldsOf(client.ask("getraceinfo", round), "getraceinfo")["pt"] == "4") client.wait(1);
    client.ask("playtournament", round);
    const std::string last = std::to_string(CREDITS - habit.spins * RACE_STAKE);
    for (Json result{{"cp", ""}}; !result.is_null() && result["cp"] != last;) {
        client.wait(habit.secondsPerSpin);
        result = fieldsOf(client.ask("spin", {{"b", RACE_STAKE / 25}, {"l", 25}, {"hm", 1}}), "spin");
        for (const char* step : {"playgameb", "betgameb", "leavegameb"}) client.ask(step);
    }
    for (int rest = 0; rest <= race::LENGTH; rest += 7) client.wait(7);
}

// Whatever somebody does, he gets back less than he pays; whoever plays all his spins, not much less.
TEST(RaceReturn, TheHouseKeepsItsShareOfTheEntries) {
    constexpr int RACES = 700, CHIP_PACK = 3;
    Client client;
    client.ask("login");
    for (const Habit& habit :
         {Habit{"quick fingers", MEGA, MEGA_COST, 30, 2, 0.75, 1.05},
          Habit{"auto spin", MEGA, MEGA_COST, 30, 6.5, 0.7, 1.05},
          Habit{"one spin, then hands off", MEGA, MEGA_COST, 1, 2, 0, 0.5},
          Habit{"one spin where the last ranks win", HI_LO, HI_LO_COST, 1, 2, 0, 0.5},
          Habit{"just enough spins for the last ranks", HI_LO, HI_LO_COST, 10, 2, 0.5, 1}}) {
        while (client.chips() < RACES * habit.cost) client.takePackNextDay(CHIP_PACK);
        const Chips before = client.chips();
        for (int i = 0; i < RACES; ++i) playRace(client, habit);
        const auto won = static_cast<double>(client.chips() - before);
        const double back = 1 + won / static_cast<double>(RACES * habit.cost);
        EXPECT_GE(back, habit.least) << habit.name;
        EXPECT_LT(back, habit.most) << habit.name;
    }
}

}  // namespace
}  // namespace server
