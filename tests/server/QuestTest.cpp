/*
 * Checks how daily quests are counted, claimed and loaded. The first two tests go through a client
 * and measure a claim by the change in chips, so a refused claim shows as 0. The last one works on
 * DailyQuests directly and feeds it JSON in several layouts.
 */
#include <gtest/gtest.h>

#include "tests/server/Client.h"

namespace server {
namespace {

TEST(Quest, PaysOnceADayAndOnlyWhenFinished) {
    Client client = Client::atMachine(CASINO_FARM);
    const auto claimNewLevel = [&client] {
        const Chips before = client.chips();
        client.request("claimquest", {{"quest", static_cast<int>(Quest::Levels)}});
        return client.chips() - before;
    };
    EXPECT_EQ(claimNewLevel(), 0);
    client.spin("levelup");
    EXPECT_EQ(claimNewLevel(), 10000);
    EXPECT_EQ(claimNewLevel(), 0);
    client.wait(86400);
    // A new day starts without progress, so there is nothing to claim until the next levelup.
    EXPECT_EQ(claimNewLevel(), 0);
    client.spin("levelup");
    client.wait(86400);
    EXPECT_EQ(claimNewLevel(), 10000) << "a quest completed yesterday can still be claimed";
    EXPECT_EQ(claimNewLevel(), 0);
    for (int day = 0; day < 2; ++day) {
        client.spin("levelup");
        client.wait(86400);
    }
    client.spin("levelup");
    // Finished quests of three days are waiting. Each claim pays for one of them, so a fourth
    // finds nothing.
    for (const char* day : {"the day before yesterday", "yesterday", "today"})
        EXPECT_EQ(claimNewLevel(), 10000) << day;
    EXPECT_EQ(claimNewLevel(), 0);
}

TEST(Quest, EachIsCountedAndCanBeFinished) {
    Client client = Client::atMachine(CASINO_FARM);
    // The number of spins follows the goal of the first quest, so this loop keeps up when that
    // goal changes.
    for (int spin = 0; spin < QUESTS[0].goal; ++spin) client.spin("win");
    client.spin("levelup");
    for (std::size_t quest = 0; quest < QUESTS.size(); ++quest) {
        const Chips before = client.chips();
        client.request("claimquest", {{"quest", quest}});
        EXPECT_GT(client.chips(), before)
            << "quest \"" << QUESTS[quest].name << "\" was not completed: complete a new quest above";
    }
}

TEST(Quest, LoadsSavedQuestsOfOtherVersions) {
    // Claims on a new object loaded from the JSON, so the check itself changes neither the saved
    // data nor the quests above.
    const auto claims = [](const Json& saved) { return DailyQuests::fromJson(saved).claim(0); };
    DailyQuests quests;
    quests.count(Quest::Spins, 50);
    Json saved = quests.toJson();
    // One quest is missing and an unknown one is added; the progress of the spin quest must load
    // regardless.
    saved.erase("wins");
    saved["friends"] = {{"done", 3}, {"claimed", true}};
    EXPECT_GT(claims(saved), 0);
    quests.claim(0);
    EXPECT_EQ(claims(quests.toJson()), 0);
    // Earlier versions saved quests by index.
    EXPECT_GT(claims({{"done", {50, 0, 0}}, {"claimed", {false, false, false}}}), 0);
    EXPECT_EQ(claims({{"done", {50, 0, 0}}, {"claimed", {true, false, false}}}), 0);
    // Some earlier versions also kept the progress of an unclaimed quest of the day before.
    quests = DailyQuests::fromJson({{"spins", {{"done", 50}, {"claimed", false}, {"older", true}}}});
    EXPECT_GT(quests.claim(0), 0);
    EXPECT_EQ(quests.claim(0), 0);
}

}  // namespace
}  // namespace server
