#include <gmock/gmock.h>

#include "Slots/App/Controller/SlotsGameDataManager.h"
#include "Slots/App/Theme/Controller/ThemeEdition.h"
#include "tests/game/GameFixture.h"

namespace slots {
namespace {

// Worlds of five machines: "world1machine5".
class TwoWorlds : public ThemeEdition {
  public:
    int level = 0;
    std::vector<std::string> openedScenes;

    std::string hallMusic() const override { return {}; }
    Chips getTotalBet(const SlotsBaseStateManager&) const override { return 0; }
    void startSpin() override {}
    std::vector<Chips> getSlotsJackpotMinBet(const std::string&) const override { return {}; }

    int getCurrentLevel() const override { return level; }
    void replaceScene(const std::string& sceneName, const SceneArgs&) override {
        openedScenes.push_back(sceneName);
    }

  protected:
    std::string machineOfWorld(int world, int index) const override {
        return world > 2 ? "" : "world" + std::to_string(world) + "machine" + std::to_string(index);
    }
    std::string getCurrentWorldSceme() const override { return "current"; }
};

}  // namespace

TEST_F(GameFixture, ThemedWorldsOpenAMachineEveryTenLevels) {
    TwoWorlds edition;
    for (const char* name : {"world1machine5", "world2machine1"}) {
        gameData().machineList.emplace_back().machineName = name;
    }
    const std::vector<std::pair<int, std::string>> cases{
        {40, "world1machine5"}, {45, ""}, {50, "world2machine1"}, {60, ""}, {100, ""}};
    for (const auto& [level, machine] : cases) {
        edition.level = level;
        const SlotsMachineInfo* opened = edition.machineOfNewLevel();
        EXPECT_EQ(opened ? opened->machineName : "", machine) << level;
    }
}

TEST_F(GameFixture, AMachineLeadsBackToItsWorldOrToTheOneAskedFor) {
    TwoWorlds edition;
    edition.openHall({});
    SceneArgs other;
    other.worldScene = "other";
    edition.openHall(other);
    EXPECT_THAT(edition.openedScenes, testing::ElementsAre("current", "other"));
}

}  // namespace slots
