/*
 * Checks spins whose outcome is requested through the test field, by a word such as mega or by a
 * whole row of symbols. The first test runs a table of presets and lets each judge the fields of
 * the returned spin. The second follows a jackpot from its growth through its payment to its
 * restart.
 */
#include <gtest/gtest.h>

#include <functional>

#include "tests/server/Client.h"

namespace server {
namespace {

struct Preset {
    std::vector<std::string> test;
    std::function<bool(const Json&)> matches;
    int machine = FARM;
};

TEST(Spin, ForcedOutcomesAreProduced) {
    // Builds a check for a win in total bets, with the lower limit included and the upper one
    // excluded. With 10 and 25, a win of 24 bets passes and one of 25 fails.
    auto wins = [](Chips least, Chips below) {
        return [=](const Json& s) {
            return number(s, "w") >= least * TOTAL_BET && number(s, "w") < below * TOTAL_BET;
        };
    };
    const std::vector<Preset> presets = {
        {{"bonus"}, [](const Json& s) { return s["b"][0] == "1"; }},
        {{"1", "9", "6", "8", "1"}, [](const Json& s) { return s["f"] == "8"; }},
        {{"five"}, [](const Json& s) { return s["lr"].dump().find(R"("n":"5")") != std::string::npos; }},
        {{"big"}, wins(10, 25)},
        {{"mega"}, wins(25, 100000)},
        {{"mega"}, wins(25, 100000), PANDA},  // no mega win on the reel strips, so other grids are used
        {{"none"}, [](const Json& s) { return s["w"] == "0"; }},
        {{"0", "0", "1", "8", "8", "0", "0", "0", "8", "8", "7", "7", "7", "6", "6"},
         [](const Json& s) { return s["r"][2] == "1" && s["r"][7] == "0"; }},
    };
    for (const Preset& preset : presets) {
        Client client = Client::atMachine(preset.machine);
        Json spin = fieldsOf(client.request("spin", {{"b", 20}, {"l", 25}, {"test", preset.test}}), "spin");
        // Stops before the check, which would look up fields in an empty answer.
        ASSERT_FALSE(spin.is_null()) << preset.test[0];
        EXPECT_TRUE(preset.matches(spin)) << preset.test[0] << " returned " << spin;
    }
}

TEST(Spin, RoomJackpotIsPaidInAdditionToTheWin) {
    Client client = Client::atMachine(EGYPT);
    client.wait(50);  // until the jackpot has grown
    const Chips before = client.chips();
    const auto messages = client.request("spin", {{"b", 100}, {"l", 25}, {"test", {"jackpot"}}});
    const Json spin = fieldsOf(messages, "spin");
    const Chips jackpot = fieldsOf(messages, "SlotsReceiveJackpot")["jackpotWin"];
    EXPECT_GT(jackpot, 1'000'000);
    // The win stays below the smallest jackpot, so the jackpot is not contained in it and must be
    // added separately below.
    EXPECT_LT(number(spin, "w"), 1'000'000);
    EXPECT_GE(number(spin, "j"), 0);
    // The bet is 100 on each of 25 lines, 2500 in all.
    EXPECT_EQ(client.chips(), before - 2500 + number(spin, "w") + jackpot);
    const Json joined = fieldsOf(client.request("playslots", {{"mi", EGYPT}}), "JoinRoomSucceedMessage");
    EXPECT_EQ(number(joined, "j1"), 1'000'000) << "the jackpot restarts at its minimum";
}

}  // namespace
}  // namespace server
