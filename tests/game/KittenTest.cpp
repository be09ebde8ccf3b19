#include <fstream>

#include "Slots/App/View/Kitten/SlotsKittenConfig.h"
#include "Slots/App/View/Kitten/SlotsKittenStateManager.h"
#include "engine/base/Json.h"
#include "host/platform/MachineJson.h"
#include "tests/game/GameFixture.h"

namespace slots {
namespace {

TEST(Kitten, FindsRunOfEqualFriends) {
    struct Case {
        std::vector<int> top;
        SlotsKittenRun run;
        int animation;
    };
    const std::vector<Case> cases = {
        {{0, 0, 0, 4, 5}, {1, 3}, 2}, {{0, 0, 0, 0, 3}, {1, 4}, 3},  {{2, 2, 2, 2, 2}, {1, 5}, 4},
        {{0, 1, 1, 1, 5}, {2, 3}, 2}, {{0, 1, 2, 2, 2}, {3, 3}, 2},  {{0, 0, 1, 1, 1}, {3, 3}, 2},
        {{0, 0, 0, 1, 1}, {1, 3}, 2}, {{0, 0, 1, 1, 4}, {3, 2}, 1},  {{0, 4, 1, 1, 1}, {1, 1}, 1},
        {{4, 0, 0, 0, 0}, {1, 1}, 1}, {{11, 0, 0, 0, 0}, {1, 1}, 1},
    };
    for (const auto& [top, run, animation] : cases) {
        SCOPED_TRACE(testing::PrintToString(top));
        EXPECT_EQ(findKittenRun(top), run);
        EXPECT_EQ(SlotsKittenAnimationType(run.count), animation);
    }
}

using KittenModel = GameFixture;

// Friend symbols are as tall as the reels. Their row from the first column on determines how a win is
// celebrated.
TEST_F(KittenModel, AwardTypeDependsOnFriendsInTopRow) {
    using enum SlotsKittenAwardType;
    auto config = std::make_shared<SlotsMachineConfig>("friends");
    config->readMachineConfig(
        Json::parse(R"({"SpinTable": {"ColumnCount": 5, "RowCount": 4}, "BonusElement": {"id": 3}})"));
    auto model = create<SlotsKittenStateManager>();
    model->setSlotsMachineConfig("friends", config);
    const std::pair<std::vector<int>, SlotsKittenAwardType> cases[] = {
        {{0, 1, 4, 2, 2}, noAward},       {{4, 0, 0, 0, 0}, noAward},       {{0, 1, 2, 4, 3}, moreThanThree},
        {{0, 1, 2, 0, 4}, moreThanThree}, {{0, 1, 2, 0, 0}, moreThanThree}, {{0, 1, 2, 0, 3}, freeSpin},
        {{2, 2, 2, 2, 2}, fiveKind},
    };
    for (const auto& [top, award] : cases) {
        SpinResult result;
        result.elementResultList = top;
        result.elementResultList.resize(20, SlotsKittenItemId::normal4);
        model->spinWebCompleted(result);
        EXPECT_EQ(model->checkAwardType(), award) << testing::PrintToString(top);
    }
}

}  // namespace
}  // namespace slots
