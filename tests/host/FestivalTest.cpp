#include "host/session/HallFestivalGiftManager.h"
#include "tests/host/HostFixture.h"

namespace host {
namespace {

class HostFestival : public HostFixture {};

TEST_F(HostFestival, RunsFromDecember15ToJanuary6UnlessOverridden) {
    constexpr double DAY = 86400;
    constexpr double DECEMBER_14 = 1'765'713'600;  // noon on that day in 2025
    const std::pair<int, bool> days[] = {{0, false}, {1, true}, {17, true}, {23, true}, {24, false}};
    for (const auto& [later, runs] : days) {
        startTime = DECEMBER_14 + later * DAY;
        EXPECT_EQ(HallFestivalGiftManager::isChristmasActive(), runs) << later;
        EXPECT_EQ(HallFestivalGiftManager::isFestivalActive(), runs) << later;
    }
    engine->store().set("HostFestival", true);
    EXPECT_TRUE(HallFestivalGiftManager::isFestivalActive());
    EXPECT_FALSE(HallFestivalGiftManager::isChristmasActive());
}

}  // namespace
}  // namespace host
