#include "host/widget/HourlyBonus.h"

#include "tests/host/HostFixture.h"

namespace host {
namespace {

class HostHourlyBonus : public HostFixture {};

TEST_F(HostHourlyBonus, TimeIsRequestedAgainWhenTheClockIsSetBack) {
    constexpr double DAY = 86400;
    GameServiceClientManager::sharedInstance().registerServiceClient(server::SLOTS_ZONE);
    GameServiceClientManager::sharedInstance().setCurrentServiceClientName(server::SLOTS_ZONE);
    HourlyBonus bonus([] { return engine::Point{}; });
    bonus.update();
    runSeconds(0.1);
    events().post(GetSpecialBonusTimeFromServerMessage{.time = 3000, .bonus = 1000});
    bonus.update();
    EXPECT_EQ(bonus.secondsLeft(), 3000);
    const auto requestCount = std::ranges::count(server->sent, "specialbonustime");
    startTime -= DAY;
    bonus.update();
    EXPECT_EQ(bonus.secondsLeft(), 0) << "the old time is discarded when the clock is set back";
    EXPECT_EQ(std::ranges::count(server->sent, "specialbonustime"), requestCount + 1);
}

}  // namespace
}  // namespace host
