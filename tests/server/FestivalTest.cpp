#include <gtest/gtest.h>

#include "tests/server/Client.h"

namespace server {
namespace {

// Spins until a gift is found. Returns false if there is none.
bool findGift(Client& client) {
    for (int spin = 0; spin < 300 && client.server().account().festivalGifts == 0; ++spin)
        client.spin("none");
    return client.server().account().festivalGifts > 0;
}

TEST(Festival, GiftsAreFoundOnlyDuringAFestivalAndPayOnce) {
    Client ordinaryDay = Client::atMachine(CASINO_FARM);
    EXPECT_FALSE(findGift(ordinaryDay));

    Options options;
    options.isFestivalActive = [] { return true; };
    Client inWorlds = Client::atMachine(CASINO_FARM, options);
    inWorlds.request("login", {{"edition", "Brasko"}});
    EXPECT_FALSE(findGift(inWorlds)) << "themed worlds have no festival gifts";

    Client client = Client::atMachine(CASINO_FARM, options);
    ASSERT_TRUE(findGift(client));
    const Chips before = client.chips();
    EXPECT_EQ(namesOf(client.request("openfestivalgift")),
              (std::vector<std::string>{"record", "chips", "GetFestivalGiftsMessage", "success"}));
    EXPECT_GT(client.chips(), before);
    const Chips after = client.chips();
    client.request("openfestivalgift");
    EXPECT_EQ(client.chips(), after);
}

}  // namespace
}  // namespace server
