#include <gtest/gtest.h>

#include "server/machine/Bet.h"
#include "server/machine/Catalogue.h"

namespace server {
namespace {

struct Case {
    const char* what;
    Json spin;
    int level, betRatio;
    Chips total;  // 0 = refused
};

TEST(BetTest, OnlyOfferedBetsAreAccepted) {
    const std::vector<Case> cases = {
        {"plain", {{"b", 20}, {"l", 25}, {"hm", 1}}, 1, 1, 500},
        {"no multiple sent", {{"b", 20}, {"l", 5}}, 1, 1, 100},
        {"level ratio is in the bet", {{"b", 40}, {"l", 25}, {"hm", 1}}, 25, 2, 1000},
        {"bet without its ratio", {{"b", 10}, {"l", 25}, {"hm", 1}}, 25, 2, 0},
        {"high roller is in the bet", {{"b", 250}, {"l", 25}, {"hm", 5}}, 40, 5, 6250},
        {"high roller too early", {{"b", 100}, {"l", 25}, {"hm", 5}}, 39, 2, 0},
        {"line count not on offer", {{"b", 20}, {"l", 24}, {"hm", 1}}, 1, 1, 0},
        {"theme", {{"b", 10}, {"l", 25}, {"hm", 1}, {"ct", 3}, {"eb", 0}}, 1, 1, 250},
        {"theme bet of a higher level", {{"b", 400}, {"l", 25}, {"hm", 1}, {"ct", 3}, {"eb", 0}}, 1, 1, 0},
        {"theme remainder", {{"b", 9}, {"l", 25}, {"ct", 3}, {"eb", 25}}, 1, 1, 0},
        {"no such edition", {{"b", 10}, {"l", 25}, {"ct", 6}, {"eb", 0}}, 1, 1, 0},
        {"theme high roller", {{"b", 800}, {"l", 25}, {"hm", 20}, {"ct", 3}, {"eb", 0}}, 40, 1, 20000},
    };
    Catalogue catalogue(ASSETS_FOLDER);
    const Machine& farm = *catalogue.find("slotFarm");
    for (const Case& each : cases) {
        auto bet = readBet(Parameters(each.spin), farm, each.level, each.betRatio);
        EXPECT_EQ(bet ? bet->total : 0, each.total) << each.what;
    }
}

}  // namespace
}  // namespace server
