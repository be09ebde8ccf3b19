#include <gtest/gtest.h>

#include "Slots/App/Controller/SlotsTournamentScore.h"

namespace slots {

TournamentState stateOf(Chips score, int order) {
    TournamentState state;
    state.userScore = score;
    state.userOrder = order;
    return state;
}

TEST(TournamentScoreTest, ScoreAndRankingExcludeHeldBackWins) {
    SlotsTournamentScore score;
    score.receive(stateOf(100, 5));
    ASSERT_TRUE(score.takeRanking());
    EXPECT_FALSE(score.takeRanking()) << "an unchanged ranking is returned only once";

    // A spin wins 500 and a level jackpot of 1000. The server counts both at once.
    score.setDelayAddingScore("win", 500);
    score.setDelayAddingScore("LevelJackpot_2", 1000);
    score.receive(stateOf(1600, 2));
    score.receive(stateOf(1600, 3));  // meanwhile another player has a higher score
    EXPECT_EQ(score.shown(), 100);
    EXPECT_FALSE(score.takeRanking());

    score.setDelayAddingScore("win", 0);
    EXPECT_EQ(score.shown(), 600);
    EXPECT_FALSE(score.takeRanking());

    score.setDelayAddingScore("LevelJackpot_2", 0);
    EXPECT_EQ(score.shown(), 1600);
    const auto ranking = score.takeRanking();
    ASSERT_TRUE(ranking);
    EXPECT_EQ(ranking->userOrder, 3);

    // A mystery jackpot is held back before the server has counted it.
    score.setDelayAddingScore("LevelJackpot_0", 4000);
    EXPECT_EQ(score.shown(), 1600);
    score.receive(stateOf(5600, 1));
    EXPECT_EQ(score.shown(), 1600);
    score.setDelayAddingScore("LevelJackpot_0", 0);
    EXPECT_EQ(score.shown(), 5600);
}

}  // namespace slots
