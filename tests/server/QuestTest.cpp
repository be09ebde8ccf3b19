#include <gtest/gtest.h>

#include "tests/server/Client.h"

namespace server {
namespace {

TEST(Quest, PaysOnceADayAndOnlyWhenFinished) {
    Client client = Client::atMachine(CASINO_FARM);
    const auto claimNewLevel = [&client] {
        const Chips before = client.chips();
        client.ask("claimquest", {{"quest", static_cast<int>(Quest::Levels)}});
        return client.chips() - before;
    };
    EXPECT_EQ(claimNewLevel(), 0);
    client.spin("levelup");
    EXPECT_EQ(claimNewLevel(), 10000);
    EXPECT_EQ(claimNewLevel(), 0);
    client.wait(86400);
    EXPECT_EQ(claimNewLevel(), 0);
    client.spin("levelup");
    EXPECT_EQ(claimNewLevel(), 10000);
}

}  // namespace
}  // namespace server
