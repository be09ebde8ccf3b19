#include <gmock/gmock.h>

#include "tests/server/Client.h"

namespace server {
namespace {

using testing::ElementsAreArray;
using Kind = Fault::Kind;
using Names = std::vector<std::string>;

Names namesOf(const std::vector<Batch>& batches) {
    Names names;
    for (const Batch& batch : batches)
        for (const Message& message : batch.messages) names.push_back(nameOf(message));
    return names;
}

struct Case {
    const char* what;
    Fault fault;
    Names atOnce, nextTick, later;  // `later` = within 40 seconds
};

TEST(Fault, AffectsOnlyOneSpin) {
    const Names whole = {"record", "chips", "spin", "success"};
    const std::vector<Case> cases = {
        {"late", {Kind::Late, "spin", 1, 3}, {}, {}, whole},
        {"lost", {Kind::Lost, "spin"}, {}, {}, {}},
        {"silent", {Kind::Stalled, "", 1, 35}, {}, {}, whole},
        {"refused", {Kind::Refused, "spin", 1, 0, 2003}, {"record", "chips", "refused 2003"}, {}, {}},
        {"repeated", {Kind::Repeated, "spin"}, whole, {"spin"}, {}},
        {"chips first", {Kind::ChipsFirst, "spin"}, {"record", "chips"}, {"spin", "success"}, {}},
        {"chips last", {Kind::ChipsLast, "spin"}, {"spin", "success"}, {"record", "chips"}, {}},
    };
    for (const Case& each : cases) {
        Client client = Client::atMachine(FARM);
        Chips before = client.chips();
        client.server().injectFault(each.fault);
        EXPECT_THAT(server::namesOf(client.spin("none")), ElementsAreArray(each.atOnce)) << each.what;
        EXPECT_THAT(namesOf(client.wait(1.0 / 60)), ElementsAreArray(each.nextTick)) << each.what;
        EXPECT_THAT(namesOf(client.wait(40)), ElementsAreArray(each.later)) << each.what;
        EXPECT_EQ(client.chips(), each.fault.kind == Kind::Refused ? before : before - TOTAL_BET)
            << each.what;
        EXPECT_THAT(server::namesOf(client.spin("none")), ElementsAreArray(whole))
            << "next spin after fault " << each.what;
    }
}

TEST(Fault, ResentSpinIsChargedAndPaidOnce) {
    Client client = Client::atMachine(FARM);
    const Chips before = client.chips();
    client.server().injectFault({Kind::Lost, "spin"});
    EXPECT_TRUE(client.spin("win").empty());
    const Chips after = client.chips();
    EXPECT_NE(after, before);

    client.request("purchase", {{"pack", 0}});
    const auto again = client.resend(1);
    EXPECT_THAT(server::namesOf(again), ElementsAreArray({"record", "chips", "spin", "success"}));
    EXPECT_EQ(number(fieldsOf(again, "spin"), "w"), after - before + TOTAL_BET);
    EXPECT_EQ(number(fieldsOf(again, "chips"), "chips"), client.chips())
        << "a resent response has the current chips";
    EXPECT_GT(client.chips(), after);
    EXPECT_EQ(server::namesOf(client.resend(1)), server::namesOf(again));
}

TEST(Fault, LateSpinOfAnEarlierRoomIsRefused) {
    Client client = Client::atMachine(FARM);
    client.server().injectFault({Kind::Late, "spin", 1, 5});
    client.spin("win");
    client.request("playslots", {{"mi", EGYPT}});
    const Chips before = client.chips();
    EXPECT_THAT(namesOf(client.wait(6)), ElementsAreArray({"record", "chips", "refused 1002"}));
    EXPECT_EQ(client.chips(), before);
}

TEST(Fault, LateChoiceOfAnEarlierRoomIsRefused) {
    constexpr int CLASSIC = 74;
    Client client = Client::atMachine(CLASSIC);
    client.request("spin", {{"b", 50}, {"l", 5}, {"hm", 1}, {"test", {"freespin"}}});
    client.server().injectFault({Kind::Late, "betfreegame", 1, 5});
    client.request("betfreegame", {{"b", 0}});
    client.request("playslots", {{"mi", CLASSIC}});
    EXPECT_THAT(namesOf(client.wait(6)), ElementsAreArray({"refused 1002"}));
    EXPECT_EQ(nameOf(client.request("betfreegame", {{"b", 0}}).back()), "success");
}

TEST(Fault, LateChoiceCountsAfterARefusedSpin) {
    constexpr int CLASSIC = 74, NO_BET = 7;
    Client client = Client::atMachine(CLASSIC);
    client.request("spin", {{"b", 50}, {"l", 5}, {"hm", 1}, {"test", {"freespin"}}});
    client.server().injectFault({Kind::Late, "betfreegame", 1, 5});
    client.request("betfreegame", {{"b", 0}});
    EXPECT_EQ(nameOf(client.request("spin", {{"b", NO_BET}, {"l", 5}, {"hm", 1}}).back()), "refused 1004");
    client.wait(6);
    EXPECT_EQ(fieldsOf(client.request("playslots", {{"mi", CLASSIC}}), "playslots")["f"], "3");
}

TEST(Fault, FullRoomIsReported) {
    Client client = Client::atMachine(FARM);
    client.server().injectFault({Kind::Refused, "playslots", 1, 0, 1005});
    auto messages = client.request("playslots", {{"mi", FARM}});
    EXPECT_THAT(fieldsOf(messages, "JoinRoomFailedMessage")["ErrorMessage"].get<std::string>(),
                testing::HasSubstr("is full"));
}

TEST(Fault, FreeSpinsSurviveALostConnection) {
    Client client = Client::atMachine(FARM);
    client.spin("freespin");
    client.spin("none");
    client.server().injectFault({Kind::ConnectionLost, "", 1, 5});
    EXPECT_THAT(namesOf(client.wait(0)),
                ElementsAreArray({"ConnectionLostMessage", "ConnectionStartRetryMessage"}));
    EXPECT_TRUE(client.spin().empty());
    EXPECT_THAT(namesOf(client.wait(6)), ElementsAreArray({"ConnectionResumeMessage"}));
    EXPECT_EQ(nameOf(client.spin().back()), "refused 1001");
    client.request("login");
    const Json pending = fieldsOf(client.request("playslots", {{"mi", FARM}}), "playslots");
    EXPECT_EQ(pending["f"], "7");
    EXPECT_EQ(pending["fp"], "1");
}

}  // namespace
}  // namespace server
