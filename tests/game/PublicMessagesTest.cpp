#include "Common/BaseGameScene.h"
#include "Common/Command/PublicResponseHandler.h"
#include "Common/Messages.h"
#include "tests/game/GameFixture.h"

namespace slots {

class PublicMessagesTest : public GameFixture {
  protected:
    PublicMessagesTest() { handler.registerHandlers(); }

    // Passes a response to the game and returns the message that it causes.
    template <class M>
    M messageFor(const std::string& name, const Json& fields = Json::object()) {
        const auto& messages = recordMessages<M>();
        respond(name, fields);
        EXPECT_EQ(messages.size(), 1U) << name;
        return messages.empty() ? M{} : messages.front();
    }

    PublicResponseHandler handler{::server::SLOTS_ZONE};
};

TEST_F(PublicMessagesTest, JoinMessageHasOnlyValidFields) {
    const auto& joins = recordMessages<JoinRoomSucceedMessage>();
    respond("JoinRoomSucceedMessage",
            {{"room", "slotAladdin#1"}, {"j2", "200"}, {"j1", "soon"}, {"strip", {"1,2,3", "4,5"}}});
    ASSERT_EQ(joins.size(), 1U);
    EXPECT_EQ(joins[0].jackpots, (std::map<int, Chips>{{2, 200}}));
    EXPECT_EQ(joins[0].strip, (std::vector<std::vector<int>>{{1, 2, 3}, {4, 5}}));
    EXPECT_FALSE(joins[0].leftTime.has_value());

    respond("JoinRoomSucceedMessage", nullptr);
    EXPECT_EQ(joins.size(), 1U);
}

// In table games, players can also be spectators.
TEST_F(PublicMessagesTest, SeatAndConnectionResponsesBecomeMessages) {
    const Json player = {{"room", "texas#1"}, {"playerId", "3"}, {"uid", "77"}};
    const auto stoodUp = messageFor<PlayerToSpectatorMessage>("PlayerToSpectatorMessage", player);
    EXPECT_EQ(std::pair(stoodUp.playerId, stoodUp.userId), std::pair(3, std::string("77")));
    const auto satDown = messageFor<SpectatorToPlayerMessage>("SpectatorToPlayerMessage", player);
    EXPECT_EQ(std::pair(satDown.playerId, satDown.userId), std::pair(3, std::string("77")));
    EXPECT_EQ(messageFor<UserRemoveRoomMessage>("UserRemoveRoomMessage", player).room, "texas#1");
    messageFor<PlayerToSpectatorErrorMessage>("PlayerToSpectatorErrorMessage");
    messageFor<SpectatorToPlayerErrorMessage>("SpectatorToPlayerErrorMessage");
    messageFor<BadNetworkingMessage>("BadNetworkingMessage");
    messageFor<NetworkingTurnGoodMessage>("NetworkingTurnGoodMessage");
}

TEST_F(PublicMessagesTest, HostEventsAreForwardedUntilUnregistered) {
    const auto& idles = recordMessages<GameBecomeIdleMessage>();
    const auto& bonuses = recordMessages<BankruptBonusMessage>();
    const auto& bought = recordMessages<UserSpinExchangeMessage>();
    const auto& wheels = recordMessages<LuckySpinMessage>();
    host->events().post(::host::UserSpinExchangeCallbackMessage{});
    host->events().post(::host::LuckySpinCallbackMessage{2});
    EXPECT_EQ(bought.size(), 1U);
    ASSERT_EQ(wheels.size(), 1U);
    EXPECT_EQ(wheels[0].spinNum, 2);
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

TEST_F(PublicMessagesTest, SecondMachineSceneReceivesJoinMessage) {
    handler.unregisterHandlers();
    engine->director().replaceScene(create<MachineScene>());
    runSeconds(1);
    engine->director().replaceScene(create<MachineScene>());
    runSeconds(1);
    const auto& joins = recordMessages<JoinRoomSucceedMessage>();
    respond("JoinRoomSucceedMessage", {{"room", "slotAladdin#1"}});
    EXPECT_EQ(joins.size(), 1U);
}

}  // namespace slots
