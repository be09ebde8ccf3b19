// Tests what the client of the town machine calculates itself: its ways, numbered as in the server, and the
// cost of a spin.
#include "Slots/App/View/Town/SlotsTownStateManager.h"
#include "tests/game/GameFixture.h"

namespace slots {

class Town : public GameFixture {
  protected:
    Town() {
        SlotsMachineInfo machine;
        machine.machineName = "town";
        machine.betOption = {10};
        gameData().machineList = {machine};
        config->tableColumnCount = 5;
        config->tableRowCount = 3;
        config->spinMaxLine = 5;
        config->betLineList = {1, 2, 3, 4, 5};
        config->betCreditList = {1, 3, 9, 15, 25};
        config->betCreditMult = 2;
    }
    Ref<SlotsTownStateManager> playing(int reels) {
        engine->store().set("SlotstownUserLine", reels);
        auto state = create<SlotsTownStateManager>();
        state->init();
        state->setSlotsMachineConfig("town", config);
        state->restoreUserHabit();
        return state;
    }

    std::shared_ptr<SlotsMachineConfig> config = std::make_shared<SlotsMachineConfig>("town");
};

TEST_F(Town, WaysMatchNumberingOfServer) {
    const std::pair<int, std::vector<int>> ways[] = {
        {1, {1, 2, 2, 2, 2}},  {2, {2, 2, 2, 2, 2}},  {3, {3, 2, 2, 2, 2}},
        {4, {1, 1, 2, 2, 2}},  {5, {1, 3, 2, 2, 2}},  {10, {1, 1, 1, 2, 2}},
        {28, {1, 1, 1, 1, 2}}, {82, {1, 1, 1, 1, 1}}, {243, {3, 3, 3, 3, 3}}};
    const auto state = playing(5);
    for (const auto& [way, rows] : ways) {
        for (int reel = 1; reel <= 5; ++reel)
            EXPECT_EQ(state->getLinePoints(way, reel), rows[static_cast<std::size_t>(reel - 1)]) << way;
    }
}

TEST_F(Town, TotalBetIncludesReelsAndBonusBet) {
    struct Case {
        int reels;
        bool hasBonusBet;
        int ways;
        Chips total;
    };
    for (const Case& c :
         {Case{1, false, 3, 10}, Case{3, false, 27, 90}, Case{5, false, 243, 250}, Case{5, true, 243, 500}}) {
        const auto state = playing(c.reels);
        state->isBonusBetActive = c.hasBonusBet;
        EXPECT_EQ(state->getLineCount(), c.ways);
        EXPECT_EQ(state->getTotalBet(), c.total);
    }
}

}  // namespace slots
