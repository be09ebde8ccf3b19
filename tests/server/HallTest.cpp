#include <gtest/gtest.h>

#include <unistd.h>

#include <filesystem>
#include <fstream>

#include "tests/server/Client.h"

namespace server {
namespace {

constexpr bool ORDINARY = false;
constexpr double HOUR = 3600;

std::string enter(Client& client, int machine) {
    return nameOf(client.ask("playslots", {{"mi", machine}}).back());
}

TEST(Hall, AnActivityOpensAMachineForSomeHours) {
    Client client({}, ORDINARY);
    client.ask("login");
    const auto running = [&] { return fieldsOf(client.ask("getuserlevel"), "getuserlevel")["al"]; };
    for (int hour = 0; hour < 24 && running().empty(); ++hour) client.wait(HOUR);
    ASSERT_EQ(running().size(), 1U);
    const int machine = static_cast<int>(number(running()[0], "i"));
    EXPECT_EQ(enter(client, machine), "success");
    // It is open, not unlocked: the client must know which machines stay.
    EXPECT_EQ(fieldsOf(client.ask("getuserlevel"), "getuserlevel")["ml"].size(), 1U);
    client.wait(3 * HOUR);
    EXPECT_TRUE(running().empty());
    EXPECT_EQ(enter(client, machine), "refused 2005");
}

TEST(Hall, AnEntranceOfTheThemeEditionStaysOpen) {
    Client client({}, ORDINARY);
    client.ask("login");
    EXPECT_EQ(enter(client, EGYPT), "refused 2005");
    client.ask("unlock", {{"i", EGYPT}, {"ct", 1}});  // the first machine of the first world
    EXPECT_EQ(enter(client, EGYPT), "success");
    // Others open by level alone: gems are not spent in the worlds.
    EXPECT_EQ(nameOf(client.ask("unlock", {{"i", 79}, {"ct", 1}}).back()), "refused 2005");
    EXPECT_EQ(client.server().account().gems, 100);
}

TEST(Hall, AFirstPurchaseCountsTwiceForADayAfterTheFirstSpinInTheWorlds) {
    const auto bought = [](double hoursAfterSpin, int purchases) {
        Client client = Client::atMachine(FARM);
        client.ask("login", {{"edition", "Brasko"}});
        client.ask("spin", {{"b", 10}, {"l", 25}, {"hm", 1}, {"ct", 3}, {"eb", 0}});
        client.wait(hoursAfterSpin * HOUR);
        const Chips before = client.chips();
        for (int i = 0; i < purchases; ++i) client.ask("purchase", {{"pack", 0}});
        return client.chips() - before;
    };
    EXPECT_EQ(bought(23, 1), 200'000);
    EXPECT_EQ(bought(23, 2), 300'000);
    EXPECT_EQ(bought(25, 1), 100'000);
}

TEST(Hall, WhoIsBankruptIsHelpedByHisLevelAndAgainTheNextDay) {
    const auto folder = std::filesystem::temp_directory_path() / ("slots-hall-" + std::to_string(::getpid()));
    std::filesystem::create_directories(folder);
    Options options;
    options.dataFile = folder / "server.json";
    std::ofstream(options.dataFile)
        << R"({"account": {"chips": 500, "level": 45, "bankruptLeft": 0, "bonusDay": 11}})";
    {
        Client client(options);
        client.ask("login");
        client.ask("bankruptbonus");
        EXPECT_EQ(client.chips(), 500);
        client.wait(24 * HOUR);
        EXPECT_EQ(fieldsOf(client.ask("login"), "record")["brokeRemain"], 3);
        client.ask("bankruptbonus");
        EXPECT_EQ(client.chips(), 50'500);
    }
    std::filesystem::remove_all(folder);
}

}  // namespace
}  // namespace server
