// A new machine type can be registered and played without changes to the server.
#include <gmock/gmock.h>

#include <filesystem>
#include <fstream>

#include "server/machine/Catalogue.h"
#include "server/machine/Reels.h"
#include "tests/server/Client.h"

namespace server {
namespace {

namespace files = std::filesystem;

constexpr int TRIAL_TYPE = 900, TRIAL = 5;

// Machine type that sells reels instead of lines, shows strips, and offers few free spins with a large
// multiplier or many with a small one.
class TrialRules : public MachineRules {
  public:
    void read(const MachineJson& file) override {
        reelPrices_ = file.at("ReelPrices").get<std::vector<int>>();
    }
    std::string check(const Machine&) const override {
        return reelPrices_.empty() ? "no reel is for sale" : "";
    }
    int credits(const Machine&, int reels) const override {
        return reels < 1 || reels > static_cast<int>(reelPrices_.size())
                   ? 0
                   : reelPrices_[static_cast<std::size_t>(reels - 1)];
    }
    bool usesReelStops() const override { return true; }

    void spin(const SpinContext& context, Spin& spin) const override {
        drawStops(context, context.machine.strips, spin.reels);
        std::vector<int> grid;
        fillGridFromStops(context.machine.strips, spin.reels, context.machine.rows, grid);
        if (countSymbol(grid, context.machine.scatter) == 3) spin.freeSpins = 1;
        if (countSymbol(grid, 0) == 3) spin.win = 2 * context.bet.lineBet;
        if (context.series.open && !context.series.memory.empty())
            multiplyWins(context.series.memory[0], spin);
    }
    void updateSeries(const Spin& spin, FreeSpinSeries& series) const override {
        series.canChoose |= spin.freeSpins > 0;
    }

    std::vector<int> choices(const Machine&, const FreeSpinSeries&) const override { return {2, 6}; }
    void choose(const Machine&, int spins, FreeSpinSeries& series) const override {
        series.left = spins;
        series.memory = {12 / spins};
    }
    bool isValidMemory(const Machine&, const std::vector<int>& memory) const override {
        return memory.size() < 2;
    }

  private:
    std::vector<int> reelPrices_;
};

const bool registered = MachineTypes::all().add<TrialRules>(TRIAL_TYPE);

class MachineType : public testing::Test {
  protected:
    MachineType() {
        files::create_directories(folder_ / "Slots/trial");
        std::ofstream(folder_ / "Casion_GameConfigDataFileName.json") << R"({"QVSlots": {"machines": [
            {"id": 5, "name": "trial", "type": 900, "status": 1, "unlockLevel": 0, "unlockSpend": 0,
             "betOption": "10,20"}]}})";
        write(file);
    }
    ~MachineType() override { files::remove_all(folder_); }

    void write(const Json& machine) { std::ofstream(folder_ / "Slots/trial/trial.json") << machine; }
    Options options() const {
        Options options;
        options.assetsRoot = folder_.string();
        return options;
    }

    // Machine file without a wild and pay lines, which a machine type does not need.
    Json file = {{"SpinTable", {{"ColumnCount", 3}, {"RowCount", 1}, {"Element", {{"count", 3}}}}},
                 {"ScatterElement", {{"id", 2}}},
                 {"BetLineList", {1, 2}},
                 {"ReelPrices", {1, 5}},
                 {"tableStrip", {{0, 1, 2}, {0, 1, 2}, {0, 1, 2}}},
                 {"Server", {{"pays", Json::object()}}}};

  private:
    files::path folder_ = files::temp_directory_path() / "machines";
};

TEST_F(MachineType, ControlsBetReelsChoicesAndFreeSpins) {
    Client client(options());
    client.request("login");
    auto joined = fieldsOf(client.request("playslots", {{"mi", TRIAL}}), "JoinRoomSucceedMessage");
    EXPECT_EQ(joined["strip"], Json::array({"0,1,2", "0,1,2", "0,1,2"}));

    const Chips before = client.chips();
    const auto spin = [&](const Json& stops) {
        return fieldsOf(client.request("spin", {{"b", 20}, {"l", 2}, {"test", stops}}), "spin");
    };
    EXPECT_EQ(spin({"2", "2", "2"})["r"], Json::array({"2", "2", "2"}));
    EXPECT_EQ(client.chips(), before - 100);

    const auto choose = [&](int spins) {
        return nameOf(client.request("betfreegame", {{"b", spins}}).back());
    };
    EXPECT_EQ(choose(6), "success");
    EXPECT_EQ(choose(2), "success");  // the choice can change until the first free spin
    EXPECT_EQ(spin({"0", "0", "0"})["w"], "240");
    EXPECT_EQ(choose(6), "refused 1003");

    // Plays the rest of the chosen free spins. Their total win is paid with the next paid spin.
    for (int i = 0; i < 2; ++i) EXPECT_EQ(spin({"0", "1", "0"})["w"], "0");
    EXPECT_EQ(client.chips(), before - 100 + 240 - 100);
}

TEST_F(MachineType, ChoiceIsOfferedAgainAfterReentry) {
    Client client(options());
    client.request("login");
    client.request("playslots", {{"mi", TRIAL}});
    client.request("spin", {{"b", 20}, {"l", 1}, {"test", {"2", "2", "2"}}});
    EXPECT_EQ(fieldsOf(client.request("playslots", {{"mi", TRIAL}}), "playslots")["f"], "1");
    EXPECT_EQ(nameOf(client.request("betfreegame", {{"b", 6}}).back()), "success");
}

TEST_F(MachineType, InvalidFileDisablesOnlyItsMachine) {
    const std::vector<std::pair<const char*, Json>> faults = {
        {"/ReelPrices", Json::array()}, {"/ReelPrices", "free"},     {"/Server/personalPrize", "castle"},
        {"/tableStrip/0/0", 3},         {"/SpinTable/RowCount", 99}, {"/BetLineList", {1, 9}},
        {"/Server/freeSpins", -3},      {"/Server/bonusGames", {2}},  // bonus game 2 needs prizes
        {"/extends", "trial"},                                        // a machine can't extend itself
    };
    for (const auto& [place, value] : faults) {
        Json broken = file;
        broken[Json::json_pointer(place)] = value;
        write(broken);
        EXPECT_FALSE(Catalogue(options().assetsRoot).find("trial")->isPlayable) << place;
        Client client(options());
        client.request("login");
        EXPECT_EQ(nameOf(client.request("playslots", {{"mi", TRIAL}}).back()), "refused 1004") << place;
    }
}

TEST_F(MachineType, InvalidCatalogueEntriesAreReportedAndSkipped) {
    std::ofstream(options().assetsRoot + "/Casion_GameConfigDataFileName.json")
        << R"({"QVSlots": {"machines": [
        {"id": 4, "name": "cheap", "type": 900, "status": 1, "unlockLevel": 0, "betOption": "10", "miniBet": 1},
        {"id": 6, "name": "torn", "type": 900, "status": "open", "unlockLevel": 0, "unlockSpend": 0, "miniBet": 1},
        {"id": 5, "name": "trial", "type": 900, "status": 1, "unlockLevel": 0, "unlockSpend": 0,
         "betOption": "10,20", "jackpot": [5]},
        {"id": 7, "name": "rich", "type": 900, "status": 0, "unlockLevel": 0, "unlockSpend": 0, "miniBet": 1,
         "betOption": "10,20", "jackpots": [5000, 9000], "betConfig": "20"}]}})";
    const Catalogue catalogue(options().assetsRoot);
    EXPECT_TRUE(catalogue.find("trial")->isPlayable);
    EXPECT_THAT(catalogue.errors(), testing::Contains(testing::AllOf(testing::HasSubstr("cheap"),
                                                                     testing::HasSubstr("unlockSpend"))));
    EXPECT_THAT(catalogue.errors(),
                testing::Contains(testing::AllOf(testing::HasSubstr("torn"), testing::HasSubstr("status"))));
    EXPECT_THAT(catalogue.errors(), testing::Contains(testing::AllOf(testing::HasSubstr("rich"),
                                                                     testing::HasSubstr("betConfig"))));
    for (const char* key : {"miniBet", "jackpot"})  // a missing and a misspelt key
        EXPECT_THAT(catalogue.errors(),
                    testing::Contains(testing::AllOf(testing::HasSubstr("trial"), testing::HasSubstr(key))));
}

TEST_F(MachineType, UnreadKeysAreReported) {
    file["Server"]["freeSpin"] = 8;
    file["WildElement"] = {{"id", 1}, {"AnimationFrames", {{"count", 12}}}};
    file["SeatsInColumn"] = true;
    write(file);
    const Catalogue catalogue(options().assetsRoot);
    const auto game = [](const MachineJson& read) { EXPECT_TRUE(read.at("SeatsInColumn")); };
    EXPECT_THAT(unreadKeys(options().assetsRoot + "/Slots/trial/trial.json", *catalogue.find("trial"), game),
                testing::UnorderedElementsAre("freeSpin", "AnimationFrames"));
}

}  // namespace
}  // namespace server
