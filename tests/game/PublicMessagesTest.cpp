#include "Common/BaseGameScene.h"
#include "Common/Command/PublicResponseHandler.h"
#include "Common/Messages.h"
#include "tests/game/GameFixture.h"

namespace slots {

class PublicMessagesTest : public GameFixture {
  protected:
    PublicMessagesTest() { handler.registerHandlers(); }

    PublicResponseHandler handler{::server::SLOTS_ZONE};
};

TEST_F(PublicMessagesTest, JoinAnswerCarriesOnlyWhatTheRoomHas) {
    const auto& joins = listenTo<JoinRoomSucceedMessage>();
    respond("JoinRoomSucceedMessage",
            {{"room", "slotAladdin#1"}, {"j2", "200"}, {"j1", "soon"}, {"strip", {"1,2,3", "4,5"}}});
    ASSERT_EQ(joins.size(), 1U);
    EXPECT_EQ(joins[0].jackpots, (std::map<int, Chips>{{2, 200}}));
    EXPECT_EQ(joins[0].strip, (std::vector<std::vector<int>>{{1, 2, 3}, {4, 5}}));
    EXPECT_FALSE(joins[0].leftTime.has_value());

    respond("JoinRoomSucceedMessage", nullptr);
    EXPECT_EQ(joins.size(), 1U);
}

TEST_F(PublicMessagesTest, HostEventsPassUntilUnregistered) {
    const auto& idles = listenTo<GameBecomeIdleMessage>();
    const auto& bonuses = listenTo<BankruptBonusMessage>();
    host->events().post(::host::TouchEventIdleNotification{false});
    host->events().post(::host::TouchEventIdleNotification{true});
    host->events().post(::host::BankruptBonusCallbackMessage{false, 0, 3, 2});
    EXPECT_EQ(idles.size(), 1U);
    ASSERT_EQ(bonuses.size(), 1U);
    EXPECT_EQ(::host::SessionManager::sharedManager().getBrokeRemainCount(), 2);

    handler.unregisterHandlers();
    host->events().post(::host::TouchEventIdleNotification{true});
    respond("ConnectionResumeMessage", nullptr);
    EXPECT_EQ(idles.size(), 1U);
}

struct MachineScene : BaseGameScene {
    std::string gameName() const override { return ::server::SLOTS_ZONE; }
};

TEST_F(PublicMessagesTest, AMachineThatFollowsAnotherHearsItsRoom) {
    handler.unregisterHandlers();
    engine->director().replaceScene(create<MachineScene>());
    seconds(1);
    engine->director().replaceScene(create<MachineScene>());
    seconds(1);
    const auto& joins = listenTo<JoinRoomSucceedMessage>();
    respond("JoinRoomSucceedMessage", {{"room", "slotAladdin#1"}});
    EXPECT_EQ(joins.size(), 1U);
}

}  // namespace slots
