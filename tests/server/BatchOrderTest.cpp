#include <gmock/gmock.h>

#include <functional>

#include "tests/server/Client.h"

namespace server {
namespace {

using testing::ElementsAreArray;

void playSeries(Client& client) {
    client.spin("freespin");
    for (int i = 0; i < 10; ++i) client.spin("none");
}

struct Case {
    const char* what;
    std::function<std::vector<Message>(Client&)> act;
    std::vector<std::string> names;
};

// The chips counter is only correct if the new chips arrive before the response that delays their display.
TEST(BatchOrder, MessagesOfEachCommandKeepTheirOrder) {
    const std::vector<Case> cases = {
        {"room entry",
         [](Client& c) {
             return c.request("playslots", {{"mi", FARM}});
         },
         {"record", "chips", "player", "JoinRoomSucceedMessage", "playslots", "success"}},
        {"paid spin", [](Client& c) { return c.spin("win"); }, {"record", "chips", "spin", "success"}},
        {"level-up",
         [](Client& c) {
             auto messages = c.spin("levelup");
             while (!fieldsOf(messages, "unlock").is_null())
                 messages = c.spin("levelup");  // also unlocks a machine
             return messages;
         },
         {"record", "chips", "spin", "levelup", "success"}},
        {"free spin", [](Client& c) { return c.spin("freespin"), c.spin("none"); }, {"spin", "success"}},
        {"end of a series",
         [](Client& c) { return playSeries(c), c.request("leavefreegame"); },
         {"record", "chips", "leavefreegame", "success"}},
        {"bonus game paid",
         [](Client& c) {
             return c.spin("bonus"), c.request("playgameb"), c.request("betgameb"), c.request("leavegameb");
         },
         {"record", "chips", "leavegameb", "success"}},
        {"refused spin",
         [](Client& c) {
             return c.request("spin", {{"b", 7}, {"l", 25}});
         },
         {"record", "chips", "refused 1004"}},
        {"refused room",
         [](Client& c) {
             return c.request("playslots", {{"mi", 4711}});
         },
         {"JoinRoomFailedMessage", "refused 1004"}},
    };
    for (const Case& each : cases) {
        Client client = Client::atMachine(FARM);
        EXPECT_THAT(namesOf(each.act(client)), ElementsAreArray(each.names)) << each.what;
    }
}

// Models the chips counter of the machine page: it shows the chips without wins that are not shown yet.
struct Counter {
    Chips chips, held = 0;

    void apply(const Message& message) {
        if (nameOf(message) == "chips") chips = number(message.fields, "chips");
        if (nameOf(message) == "spin") held += number(message.fields, "w");
        if (nameOf(message) == "levelup") held += number(message.fields, "b");
    }
};

TEST(BatchOrder, CounterExcludesTheWinUntilItIsShown) {
    for (const char* outcome : {"none", "win", "big", "levelup"}) {
        Client client = Client::atMachine(FARM);
        Counter counter{client.chips()};
        Chips afterBet = client.chips() - TOTAL_BET;
        for (const Message& message : client.spin(outcome)) counter.apply(message);
        EXPECT_EQ(counter.chips - counter.held, afterBet) << outcome;
        EXPECT_EQ(counter.chips, client.chips()) << outcome;
    }
}

TEST(BatchOrder, ResponseScalarsAreText) {
    Client client = Client::atMachine(FARM);
    std::function<void(const Json&)> check = [&](const Json& value) {
        if (value.is_structured())
            for (const Json& inner : value) check(inner);
        else
            EXPECT_TRUE(value.is_string()) << value;
    };
    for (const char* command : {"getuserlevel", "getjackpotvalues", "getonlineusers", "playslots"})
        for (const Message& message : client.request(command, {{"mi", FARM}}))
            if (message.kind == Message::Kind::Response) check(message.fields);
    check(fieldsOf(client.spin("win"), "spin"));
}

}  // namespace
}  // namespace server
