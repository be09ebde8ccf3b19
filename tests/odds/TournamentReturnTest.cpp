#include <gtest/gtest.h>

#include "server/tournament/TournamentType.h"
#include "tests/server/Client.h"

namespace server {
namespace {

constexpr int MEGA = 1, HI_LO = 3;
constexpr Chips MEGA_COST = 5000, HI_LO_COST = 10000;
constexpr Chips CREDITS = 30000, TOURNAMENT_BET = 1000;

struct PlayStyle {
    const char* name;
    int type;
    Chips cost;
    int spins;
    double secondsPerSpin;
    double least, most;  // expected return per chip paid
};

void playTournament(Client& client, const PlayStyle& style) {
    const Json round{{"i", style.type}, {"mi", FARM}};
    while (fieldsOf(client.request("getraceinfo", round), "getraceinfo")["pt"] == "4") client.wait(1);
    client.request("playtournament", round);
    const std::string last = std::to_string(CREDITS - style.spins * TOURNAMENT_BET);
    for (Json result{{"cp", ""}}; !result.is_null() && result["cp"] != last;) {
        client.wait(style.secondsPerSpin);
        result = fieldsOf(client.request("spin", {{"b", TOURNAMENT_BET / 25}, {"l", 25}, {"hm", 1}}), "spin");
        for (const char* step : {"playgameb", "betgameb", "leavegameb"}) client.request(step);
    }
    for (int rest = 0; rest <= tournament::DURATION_SECONDS; rest += 7) client.wait(7);
}

// Every way of playing returns less than it costs, but using all spins returns most of it.
TEST(TournamentReturn, PlayersGetBackLessThanTheyPay) {
    constexpr int TOURNAMENTS = 700, CHIP_PACK = 3;
    Client client;
    client.request("login");
    for (const PlayStyle& style :
         {PlayStyle{"quick fingers", MEGA, MEGA_COST, 30, 2, 0.75, 1.05},
          PlayStyle{"auto spin", MEGA, MEGA_COST, 30, 6.5, 0.7, 1.05},
          PlayStyle{"one spin, then hands off", MEGA, MEGA_COST, 1, 2, 0, 0.5},
          PlayStyle{"one spin where the last ranks win", HI_LO, HI_LO_COST, 1, 2, 0, 0.5},
          PlayStyle{"just enough spins for the last ranks", HI_LO, HI_LO_COST, 10, 2, 0.5, 1}}) {
        while (client.chips() < TOURNAMENTS * style.cost) client.takePackNextDay(CHIP_PACK);
        const Chips before = client.chips();
        for (int i = 0; i < TOURNAMENTS; ++i) playTournament(client, style);
        const auto won = static_cast<double>(client.chips() - before);
        const double back = 1 + won / static_cast<double>(TOURNAMENTS * style.cost);
        EXPECT_GE(back, style.least) << style.name;
        EXPECT_LT(back, style.most) << style.name;
    }
}

}  // namespace
}  // namespace server
