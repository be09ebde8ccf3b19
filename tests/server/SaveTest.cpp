#include <gtest/gtest.h>

#include <unistd.h>

#include <filesystem>
#include <fstream>

#include "tests/JsonPlaces.h"
#include "tests/server/Client.h"

namespace server {
namespace {

namespace files = std::filesystem;

class Save : public testing::Test {
  protected:
    void SetUp() override { files::remove_all(folder_); }
    void TearDown() override { files::remove_all(folder_); }

    Options options() const {
        Options options;
        options.dataFile = (folder_ / "server.json").string();
        return options;
    }

    files::path folder_ = files::temp_directory_path() / ("slots-server-save-" + std::to_string(::getpid()));
};

TEST_F(Save, APlayerFindsEverythingAgain) {
    Chips chips, pot;
    {
        Client client = Client::atMachine(FARM, options());
        client.spin("bonus");
        client.ask("playgameb");
        client.spin("freespin");
        client.spin("win");
        pot = number(fieldsOf(client.ask("playslots", {{"mi", FARM}}), "playslots"), "sw");
        chips = client.chips();
    }
    Client client = Client::atMachine(FARM, options());
    EXPECT_EQ(client.chips(), chips);
    Json room = fieldsOf(client.ask("playslots", {{"mi", FARM}}), "playslots");
    EXPECT_EQ(room["f"], "9");
    EXPECT_EQ(room["b"], "1");
    EXPECT_EQ(number(room, "sw"), pot);
}

TEST_F(Save, AStakeInTheCardGameComesBackAfterACrash) {
    Chips chips;
    {
        Client client = Client::atMachine(FARM, options());
        client.spin("big");
        chips = client.chips();
        client.ask("playgamea", {{"c", 10 * STAKE}});
        ASSERT_EQ(client.chips(), chips - 10 * STAKE);
    }
    EXPECT_EQ(Client(options()).chips(), chips);
}

TEST_F(Save, ABrokenFileIsKeptBesideTheNewOne) {
    for (const char* content : {"{\"account\": {\"chips\": 12", "[]", "{\"account\": {}}"}) {
        files::remove_all(folder_);
        files::create_directories(folder_);
        std::ofstream(options().dataFile) << content;
        Client::atMachine(FARM, options());
        std::ifstream kept(options().dataFile + ".broken");
        EXPECT_EQ(std::string(std::istreambuf_iterator<char>(kept), {}), content);
        EXPECT_TRUE(files::exists(options().dataFile));
    }
}

// Each value of a saved game in turn becomes something that it cannot be.
TEST_F(Save, NonsenseInAFileStopsNothing) {
    {
        Client client = Client::atMachine(FARM, options());
        client.ask("playrace", {{"l", "race1"}});
        client.wait(301);
        client.ask("playslots", {{"mi", FARM}});
        client.spin("bonus");
        client.spin("freespin");
        client.ask("playrace", {{"l", "race1"}});
    }
    const Json saved = Json::parse(std::ifstream(options().dataFile));
    const Json odd = {nullptr, -1, 1e300, std::int64_t{1} << 62, "x", Json::array({1}), Json::object()};
    std::size_t turn = 0;
    for (const std::string& place : placesIn(saved)) {
        files::remove_all(folder_);
        files::create_directories(folder_);
        Json broken = saved;
        broken[Json::json_pointer(place)] = odd[turn++ % odd.size()];
        std::ofstream(options().dataFile) << broken;

        SCOPED_TRACE(place + " = " + broken[Json::json_pointer(place)].dump());
        EXPECT_NO_THROW({
            Client client = Client::atMachine(FARM, options());
            client.spin("none");
            client.ask("playgameb");
            client.ask("playrace", {{"l", "race1"}});
            client.wait(301);
            client.ask("getracehistory");
        });
    }
}

}  // namespace
}  // namespace server
