/*
 * Checks which bet and line count a player ends up with when saved choices, a level ratio or the
 * player's wealth change what is on offer. Saved values go into the store before a state manager
 * loads the machine and restores them. The stake object is also driven alone, to show how it picks
 * a new bet once a ratio has multiplied the offered ones.
 */
#include "Slots/App/Controller/StateManager/SlotsBaseStateManager.h"
#include "host/session/SessionManager.h"
#include "tests/game/GameFixture.h"

namespace slots {

// What the player chose last may not be on offer any more; the server would refuse every spin.
TEST_F(GameFixture, ARestoredStakeIsOneThatTheMachineOffers) {
    SlotsMachineInfo machine;
    machine.machineName = "farm";
    machine.betOption = {10, 20, 50};
    gameData().machineList = {machine};
    auto config = std::make_shared<SlotsMachineConfig>("farm");
    config->betLineList = {5, 10, 25};
    config->spinMaxLine = 25;

    struct Case {
        Chips savedBet;
        int savedLines;
        Chips bet;
        int lines;
    };
    // A saved value between two offered ones moves up: bet 30 becomes 50 and 7 lines become 10.
    // Values outside the range end at its lowest or highest entry.
    for (const Case& c : {Case{20, 10, 20, 10}, Case{30, 7, 50, 10}, Case{-5, 0, 10, 5},
                          Case{std::numeric_limits<Chips>::max(), 999, 50, 25}}) {
        engine->store().set("SlotsfarmUserBet", c.savedBet);
        engine->store().set("SlotsfarmUserLine", c.savedLines);
        const auto state = create<SlotsBaseStateManager>();
        state->loadMachine("farm", config);
        state->restoreUserHabit();
        EXPECT_EQ(state->stake.bet(), c.bet);
        EXPECT_EQ(state->stake.lines(), c.lines);
        EXPECT_EQ(state->getTotalBet(), c.bet * c.lines);
    }
}

TEST_F(GameFixture, ANewLevelRaisesTheBetsThatAreOfferedNotTheStake) {
    SlotsStake stake;
    stake.offer({10, 20, 50, 100}, {25});
    const auto betAt = [&](Chips chosen, int ratio) {
        // All calls share one stake, so the ratio of the previous call has to be reset before a
        // bet is chosen from the basic list.
        stake.setRatio(1);
        stake.choose(chosen, 25);
        stake.changeRatio(ratio);
        return stake.bet();
    };
    EXPECT_EQ(betAt(100, 2), 100);
    // Ratio 2 turns the offer into 20, 40, 100 and 200, and 50 moves down to 40. Restoring a saved
    // bet rounds up instead.
    EXPECT_EQ(betAt(50, 2), 40);
    EXPECT_EQ(betAt(50, 3), 30);  // not 60, although that is nearer
    EXPECT_EQ(betAt(10, 5), 50);  // none is lower
}

TEST_F(GameFixture, ABeginnerWhoGrowsRicherIsOfferedTheHighestBetsAtOnce) {
    SlotsMachineInfo machine;
    machine.machineName = "farm";
    machine.betOption = {10, 20, 50};
    gameData().machineList = {machine};
    const auto own = [](Chips chips) {
        ::host::SessionManager::sharedManager().readPlayerRecord({{"userId", "7"}, {"chips", chips}});
    };
    // One chip below the limit of 200,000; the later record reaches the same state manager without
    // loading the machine again.
    own(199'999);
    const auto state = create<SlotsBaseStateManager>();
    state->loadMachine("farm", std::make_shared<SlotsMachineConfig>("farm"));
    state->restoreUserHabit();
    const auto highest = [&] {
        state->betMax();
        return state->stake.bet();
    };
    EXPECT_EQ(highest(), 10);
    own(200'000);
    EXPECT_EQ(highest(), 50);
    own(100);
    EXPECT_EQ(highest(), 50);  // what he was offered stays while he does
}

}  // namespace slots
