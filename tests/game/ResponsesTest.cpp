#include "Common/Messages.h"
#include "Slots/App/Controller/StateManager/SlotsBaseStateManager.h"
#include "host/platform/TimeUtility.h"
#include "tests/game/GameFixture.h"

namespace slots {

class ResponsesTest : public GameFixture {
  protected:
    // Returns the response to a winning spin.
    static Json spin() {
        return {{"r", {"1", "2", "3"}},
                {"b", {"0", "0"}},
                {"w", "500"},
                {"f", "0"},
                {"ib", "0"},
                {"im", "1"},
                {"j", "-1"},
                {"sw", "0"},
                {"el", "7"},
                {"es", "40"},
                {"ea", "160"},
                {"lr", {{{"l", "0"}, {"n", "5"}, {"v", "50"}}}}};
    }
};

TEST_F(ResponsesTest, SpinPostsResultAndExperienceMessages) {
    const auto& results = recordMessages<SlotsSpinResultMessage>();
    const auto& experience = recordMessages<SlotsTotalExpChangedMessage>();

    Json table = spin();
    table["jp"] = "130";
    respond("spin", table);

    ASSERT_EQ(results.size(), 1U);
    const SpinResult& result = results[0].para;
    EXPECT_EQ(result.elementResultList, (std::vector<int>{1, 2, 3}));
    EXPECT_EQ(result.winBonus, 500);
    EXPECT_TRUE(result.isMegaWin);
    EXPECT_FALSE(result.isBigWin);
    EXPECT_EQ(result.jackpotLine, -1);
    ASSERT_EQ(result.awardList.size(), 1U);
    EXPECT_EQ(result.awardList[0].lineNum, 1);
    EXPECT_EQ(result.userJackpotPercent, 100);
    EXPECT_FALSE(result.featureMode.has_value());
    EXPECT_FALSE(result.featureStrips.has_value());

    EXPECT_EQ(experience.size(), 1U);
}

TEST_F(ResponsesTest, InvalidSpinPostsNoMessage) {
    const auto& results = recordMessages<SlotsSpinResultMessage>();
    const std::pair<const char*, Json> breaks[] = {{"w", nullptr},  {"w", "many"},  {"b", {"0"}},
                                                   {"lr", nullptr}, {"r", nullptr}, {"r", {"1", "x"}},
                                                   {"r", {"-4"}}};
    for (const auto& [key, value] : breaks) {
        Json table = spin();
        table[key] = value;
        respond("spin", table);
        EXPECT_TRUE(results.empty()) << key << " = " << value;
    }
    respond("spin", nullptr);
    EXPECT_TRUE(results.empty());
}

TEST_F(ResponsesTest, TournamentSpinUpdatesCreditsButNotExperience) {
    app().stateManager = create<SlotsBaseStateManager>();
    app().stateManager->tournament.emplace();
    const auto& results = recordMessages<SlotsSpinResultMessage>();
    const auto& experience = recordMessages<SlotsTotalExpChangedMessage>();
    Json table = spin();
    respond("spin", table);
    EXPECT_TRUE(results.empty()) << "a result without credits is invalid";

    table.update({{"cp", "750"}, {"lw", "90"}, {"lj", {"1", "9"}}, {"jp", "5"}});
    respond("spin", table);
    ASSERT_EQ(results.size(), 1U);
    EXPECT_EQ(results[0].para.levelJackpot, std::vector<int>{1});
    EXPECT_FALSE(results[0].para.userJackpotPercent.has_value());
    EXPECT_EQ(currentTournament()->tournamentCredits, 750);
    EXPECT_TRUE(experience.empty());
}

TEST_F(ResponsesTest, MissingFlagIsTrue) {
    const auto& unlocks = recordMessages<SlotsMachineUnlockMessage>();
    respond("unlock", {{"i", "79"}, {"g", "0"}});
    ASSERT_EQ(unlocks.size(), 1U);
    EXPECT_TRUE(unlocks[0].para.isAutoDownload);
    EXPECT_FALSE(unlocks[0].para.isUnlockByGems);
}

TEST_F(ResponsesTest, EmptyRoomResponseMeansNothingIsPending) {
    const auto& rooms = recordMessages<SlotsRoomMessage>();
    respond("playslots", Json::object());
    ASSERT_EQ(rooms.size(), 1U);
    EXPECT_EQ(rooms[0].para.featureNum, 0);
    EXPECT_TRUE(rooms[0].para.featureStrips.empty());
}

TEST_F(ResponsesTest, BonusGameOutcomeIsReadUnlessItsPrizeIsMissing) {
    const auto& picks = recordMessages<SlotsMiniBonusSelectBonusMessage>();
    respond("betgameb", {{"l", {"2", "5"}}, {"r", "0"}});
    respond("betgameb", {{"sr", {"1,2", "3,x"}}});
    respond("betgameb", {{"l", {"2", "5"}}, {"r", "2"}});  // no such prize
    ASSERT_EQ(picks.size(), 2U);
    EXPECT_EQ(picks[0].scoreWinIndex, 1);
    EXPECT_EQ(picks[1].wheelList, (std::vector<std::vector<int>>{{1, 2}, {}}));
}

TEST_F(ResponsesTest, ActivityUnlocksMachineUntilItEnds) {
    SlotsMachineInfo locked, unlocked;
    locked.machineId = 1;
    unlocked.machineId = 2;
    unlocked.machineName = "slotFarm";
    locked.unlockNeedLevel = unlocked.unlockNeedLevel = 5;
    gameData().machineList = {locked, unlocked};
    const auto isOpen = [](std::size_t at) { return gameData().isUnlocked(gameData().machineList[at]); };
    const auto& levels = recordMessages<GetUserLevel>();

    respond("getuserlevel", nullptr);
    EXPECT_EQ(levels.size(), 1U) << "an empty response must also post the message";
    EXPECT_FALSE(isOpen(1));

    const auto end = std::to_string(::host::TimeUtility::getTimeStamp() + 60);
    respond("getuserlevel", {{"el", "3"},
                             {"es", "10"},
                             {"ea", "20"},
                             {"al", {{{"i", "1"}, {"t", "1"}, {"e", end}}}},
                             {"ml", {{{"mi", "2"}, {"fn", "4"}}, {{"mi", "404"}, {"fn", "1"}}}}});
    EXPECT_TRUE(isOpen(0));
    EXPECT_TRUE(isOpen(1));
    EXPECT_EQ(engine->store().getInt("SlotsslotFarmUserFreeSpin"), 4);
    EXPECT_FALSE(engine->store().has("SlotsslotFarmUserJackpotType"));

    runSeconds(61);  // without another request
    EXPECT_FALSE(isOpen(0));
    EXPECT_TRUE(isOpen(1));

    respond("getuserlevel", {{"ml", engine::Json::array()}});  // all free spins have been played
    EXPECT_FALSE(isOpen(1));
}

TEST_F(ResponsesTest, JackpotMessageReplacesZeroWithStartValue) {
    const auto& wins = recordMessages<SlotsSomeoneWinJackpotMessage>();
    for (const char* worth : {"250", "0"}) respond("jackpot", {{"u", "7"}, {"n", "Nina"}, {"j", worth}});
    ASSERT_EQ(wins.size(), 2U);
    EXPECT_EQ(wins[0].userId, 7);
    EXPECT_EQ(wins[0].jackpotValue, 250);
    EXPECT_EQ(wins[1].jackpotValue, 10'000) << "start value of a jackpot";
}

TEST_F(ResponsesTest, ZeroJackpotIntervalIsIgnored) {
    respond("getjackpotvalues",
            {{"f", "0"}, {"a", "3000"}, {"l", {{{"mi", "70"}, {"j", "5#6#7"}, {"a", "1#1#1"}}}}});
    EXPECT_DOUBLE_EQ(gameData().jackpotInterval, 30);
    ASSERT_EQ(gameData().slotsMachineJackpotList.size(), 1U);
    EXPECT_EQ(gameData().slotsMachineJackpotList[0].values, (std::vector<double>{5, 6, 7}));
}

}  // namespace slots
