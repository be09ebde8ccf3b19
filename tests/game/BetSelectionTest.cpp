/*
 * Checks how a player's saved bet and number of lines are restored from the store and fitted to
 * what a machine offers. The tests write the saved values, create a new state manager for the
 * machine, let it restore them and read its bet selection. The configuration must be set before
 * restoring, since it determines the machine and the lines.
 */
#include "Slots/App/Controller/StateManager/SlotsBaseStateManager.h"
#include "host/session/SessionManager.h"
#include "tests/game/GameFixture.h"

namespace slots {

// The machine may no longer offer the player's last bet, and the server would refuse every spin with it.
TEST_F(GameFixture, RestoredBetAndLinesAreOfferedByTheMachine) {
    SlotsMachineInfo machine;
    machine.machineName = "farm";
    machine.betOption = machine.allBets = {10, 20, 50};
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
    // A value that is not offered is raised to the next one that is, so 30 becomes 50 and 7 lines
    // become 10. Values below the range give the lowest choice and values above it the highest.
    for (const Case& c : {Case{20, 10, 20, 10}, Case{30, 7, 50, 10}, Case{-5, 0, 10, 5},
                          Case{std::numeric_limits<Chips>::max(), 999, 50, 25}}) {
        // The keys contain the machine's name, so each machine has its own saved bet and lines.
        engine->store().set("SlotsfarmUserBet", c.savedBet);
        engine->store().set("SlotsfarmUserLine", c.savedLines);
        const auto state = create<SlotsBaseStateManager>();
        state->setSlotsMachineConfig("farm", config);
        state->restoreUserHabit();
        EXPECT_EQ(state->betSelection.bet(), c.bet);
        EXPECT_EQ(state->betSelection.lines(), c.lines);
        EXPECT_EQ(state->getTotalBet(), c.bet * c.lines);
    }
}

struct BeginnerWithFewChips : GameFixture {
    BeginnerWithFewChips() : GameFixture({ASSETS_FOLDER}) {
        ::host::SessionManager::sharedManager().readPlayerRecord({{"userId", "7"}, {"chips", 100}});
        // The player's record is read first, so that the machines' data is set up for a player
        // with 100 chips.
        gameData().init();
    }
};

TEST_F(BeginnerWithFewChips, SavedHighBetIsKeptUntilItIsChanged) {
    const SlotsMachineInfo& farm = *gameData().getMachineInfoByName("casinofarm");
    // The rest makes sense only if the machine has bets that this player is not offered; here
    // there are two.
    ASSERT_EQ(farm.betOption.size() + 2, farm.allBets.size());
    engine->store().set("SlotscasinofarmUserBet", farm.allBets.back());
    const auto state = create<SlotsBaseStateManager>();
    state->setSlotsMachineConfig("casinofarm");
    state->restoreUserHabit();
    // The saved bet is already above the highest one offered, and betMax must not lower it.
    state->betSelection.betMax();
    EXPECT_EQ(state->betSelection.bet(), farm.allBets.back());
    // There is no higher bet, so this goes round to the lowest one offered. From then on betMax
    // stops at the highest offered bet, and the saved one is out of reach.
    state->betSelection.addBet();
    EXPECT_EQ(state->betSelection.bet(), farm.betOption.front());
    state->betSelection.betMax();
    EXPECT_EQ(state->betSelection.bet(), farm.betOption.back());
}

}  // namespace slots
