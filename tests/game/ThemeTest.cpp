// Tests of the editions with themed worlds.
#include <set>

#include "Slots/App/Controller/SlotsGameFactory.h"
#include "Slots/App/Controller/StateManager/SlotsBaseStateManager.h"
#include "Slots/App/SlotsThemeApp.h"
#include "Slots/App/Theme/Controller/SlotsThemeGameManager.h"
#include "Slots/App/Theme/View/Bars/SlotsThemePromotion.h"
#include "host/packs/ResourceUserDefault.h"
#include "host/packs/SlotsResourcePackManager.h"
#include "server/machine/Bet.h"
#include "server/machine/Catalogue.h"
#include "tests/game/GameFixture.h"

namespace slots {

// Runs the themed application on the real assets, with player 7 signed in and one edition open.
// Tests set a level, enter a machine and read the results from the shared application, session and
// game data.
class Theme : public GameFixture {
  protected:
    class StubThemeApp : public SlotsThemeApp {
        void run() override {}
    };

    Theme() : GameFixture({ASSETS_FOLDER}) {
        // Assigning directly would construct the new application while the old one still exists;
        // the reset makes sure that there is one at a time.
        application.reset();
        application = std::make_unique<StubThemeApp>();
        gameData().init();
        session().readPlayerRecord({{"userId", "7"}, {"chips", 900}});
        open("Brasko");
        ::host::GameServiceClientManager::sharedInstance().registerServiceClient(::server::SLOTS_ZONE);
    }

    static ::host::SessionManager& session() { return ::host::SessionManager::sharedManager(); }
    static void open(const std::string& edition) {
        app().edition = std::make_unique<SlotsThemeGameManager>(edition);
    }
    static void setLevel(int level) { session().readLevel(level, 0, 100); }
    // The order matters: the state manager has to be in place before it is configured, and the
    // saved bet is restored last, when the machine's bets are known. A test therefore sets level
    // and saved bet before calling this.
    static void enterMachine(const std::string& machine) {
        app().stateManager = SlotsGameFactory::createGameStateManager(machine);
        state().setSlotsMachineConfig(machine);
        state().restoreUserHabit();
    }

    // The server's own list of machines, read from the same assets, against which the client's
    // tables are compared.
    const ::server::Catalogue catalogue{ASSETS_FOLDER};
};

TEST_F(Theme, EachEditionHasEveryMachineOfTheServerOnce) {
    const std::map<std::string, std::string> editions{{"Ovenna", "casinoegypt"},
                                                      {"Tirzell", "slotVampire"},
                                                      {"Brasko", "slotFarm"},
                                                      {"Fennick", "slotFarm"},
                                                      {"Luvadra", "slotFarm"}};
    for (const auto& [edition, shipped] : editions) {
        open(edition);
        const SlotsThemeGameConfig& config = themeGame().gameConfig;
        // Channels count from 1, the server's lists from 0. The same index picks the edition's
        // name here and its unlock level below.
        EXPECT_EQ(catalogue.editions().at(static_cast<std::size_t>(config.channel - 1)), edition);
        EXPECT_EQ(config.defaultMachine, shipped);
        std::set<Id> machines;
        for (int world = 1; world <= config.unlockedMap; ++world) {
            for (const auto& machine : themeGame().getWorldConfigById(world)->UIConfig.NormalConfig) {
                machines.insert(machine.id);
                const auto* known = catalogue.find(machine.id);
                // Stops the test on an unknown machine, because the next check dereferences the
                // pointer.
                ASSERT_TRUE(known && known->name == machine.name) << edition << " " << machine.name;
                EXPECT_EQ(SlotsThemeGameManager::unlockLevel(world, machine),
                          known->themeUnlockLevels.at(static_cast<std::size_t>(config.channel - 1)));
            }
        }
        EXPECT_EQ(machines.size(), 20U) << edition;
        std::vector<int> map;
        for (const auto& row : config.worldMapInfo.mapList) map.push_back(row.id);
        std::vector<int> worlds{1, 2, 3, 4};
        // The list has one entry per layout, and the last is kept for the VIP world, hence the
        // size minus 1.
        worlds.resize(worldLayouts().size() - 1, 5);  // worlds of other editions are shown as coming soon
        worlds.push_back(VIP_WORLD_ID);
        EXPECT_EQ(map, worlds) << edition;
    }
}

// The level has to match exactly: 45 opens nothing although 40 did, and 200 opens nothing although
// it is a multiple of ten.
TEST_F(Theme, EveryTenthLevelUnlocksAMachine) {
    const std::vector<std::pair<int, std::string>> cases{
        {40, "slotAladdin"}, {45, ""}, {50, "slotTown"}, {60, "slotJapan"}, {200, ""}};
    for (const auto& [level, machine] : cases) {
        setLevel(level);
        const SlotsMachineInfo* opened = themeGame().machineUnlockedByLevel();
        EXPECT_EQ(opened ? opened->machineName : "", machine) << level;
    }
}

TEST_F(Theme, OpenHallShowsRequestedWorld) {
    // The registered function stays in the registry after the test, so it may only use a variable
    // that lives as long. The pointer is weak, so it can be locked later only if something else,
    // such as the director, holds the scene.
    static Weak<Scene> other;
    // A static initializer registers the name once, even if the test is repeated in the same
    // process.
    static const bool added = Scenes::all().add("other", [](const SceneArgs&) {
        auto scene = create<Scene>();
        other = scene;
        return scene;
    });
    SceneArgs hall;
    hall.worldScene = "other";
    themeGame().openHall(hall);
    runSeconds(1);
    EXPECT_TRUE(added);
    EXPECT_TRUE(other.lock());
    EXPECT_EQ(engine->director().runningScene(), other.lock());
}

TEST_F(Theme, RestoredBetFitsLevelOfPlayer) {
    struct Case {
        int level;
        Chips saved, bet;
    };
    // At level 50, saved bets of 600 and 4,500 move up to 1,000 and 5,000. But 100 and 30,000 both
    // give 2,000, not the nearest end of the range.
    for (const Case& c : {Case{50, 100, 2000}, Case{50, 600, 1000}, Case{50, 30'000, 2000},
                          Case{50, 4500, 5000}, Case{0, 1250, 1250}, Case{500, 99'000, 100'000}}) {
        setLevel(c.level);
        engine->store().set("SlotsThemeslotFarmUserBet", c.saved);
        enterMachine("slotFarm");
        EXPECT_EQ(themeGame().getBet(), c.bet) << c.level << " " << c.saved;
    }
    setLevel(19);
    enterMachine("slotRoma");
    // No bet is saved for this machine here, and two steps down from its starting bet are enough
    // to pass the lowest one.
    themeGame().subBet();
    themeGame().subBet();
    EXPECT_EQ(themeGame().getTotalBet(), 1250);  // wraps around to the highest bet
}

TEST_F(Theme, BetKeepsItsIndexAfterLevelUp) {
    setLevel(19);
    engine->store().set("SlotsThemeslotFarmUserBet", 1250);
    enterMachine("slotFarm");
    setLevel(20);
    // The machine is not entered again: the same place in the list now stands for a higher bet, so
    // 1,250 becomes 2,500 and later 5,000. The high roller mode then multiplies this by twenty.
    EXPECT_EQ(themeGame().getTotalBet(), 2500);
    setLevel(40);
    EXPECT_EQ(themeGame().getTotalBet(), 5000);
    state().setHighRoller(true);
    EXPECT_EQ(themeGame().getTotalBet(), 100'000);
}

// The server refuses all other bets, and subtracts the amount that the bar shows.
TEST_F(Theme, ServerAcceptsEveryBetOfEveryMachine) {
    for (const auto& machine : catalogue.machines()) {
        if (machine.themeUnlockLevels.empty() && machine.vipLevel == 0) continue;
        if (!machine.isPlayable) continue;
        for (const int level : {0, 25, 40, 65, 85, 105, 209, 300}) {
            setLevel(level);
            enterMachine(machine.name);
            // Each bet is sent twice, first normally and then as a high roller, so the loop runs
            // for double the count. The bet moves on only after the second of the two.
            for (int step = 0; step < 2 * themeGame().getCurrentBetCount(); ++step) {
                state().setHighRoller(step % 2 == 1);
                themeGame().startSpin();
                // Reads the parameters that the client has just sent with the server's own
                // function, so both sides must agree on format and amount.
                const auto bet = ::server::readBet(::server::Parameters(server->lastCommand.parameters),
                                                   machine, level, 1);
                // A refused bet ends the test here, since the next line needs its total.
                ASSERT_TRUE(bet) << machine.name << " " << level << " " << server->lastCommand.parameters;
                EXPECT_EQ(bet->total, themeGame().getTotalBet()) << machine.name << " " << level;
                if (step % 2 == 1) themeGame().addBet();
            }
        }
    }
}

TEST_F(Theme, JackpotsRequireHighestBetsOfLevel) {
    gameData().slotsMachineJackpotList = {{70, {1e6, 2e6, 1e7}, {}}, {49, {2e6}, {}}};
    setLevel(45);
    enterMachine("slotAladdin");
    // Three jackpots take three rising bets, the last one the highest.
    EXPECT_THAT(themeGame().getSlotsJackpotMinBet("slotAladdin"),
                testing::ElementsAre(10'000, 15'000, 20'000));
    state().setHighRoller(true);
    // The machine is looked up by name and need not be the one entered. Its single jackpot
    // requires the highest bet, here 400,000 or twenty times 20,000 because of the high roller
    // mode.
    EXPECT_THAT(themeGame().getSlotsJackpotMinBet("slotPenguin"), testing::ElementsAre(400'000));
    EXPECT_TRUE(themeGame().getSlotsJackpotMinBet("slotFarm").empty());
}

TEST_F(Theme, LowChipsOfferIsShownThreeTimesADay) {
    // Asks for the offer until it is refused and returns how often it was shown. This uses up the
    // player's offers for the day, so each later count begins after the previous one.
    const auto offers = [] {
        int shown = 0;
        while (SlotsThemePromotion::show()) ++shown;
        return shown;
    };
    EXPECT_EQ(offers(), 0);  // no offer before the log-in
    const auto signIn = [](const char* player) {
        session().readPlayerRecord({{"userId", player}, {"firstPaymentUntil", 2e9}});
    };
    signIn("7");
    EXPECT_EQ(offers(), 3);
    signIn("8");
    // The count is kept for each player: 8 gets three offers although 7 has used up all of his.
    EXPECT_EQ(offers(), 3);
    // After a full day of engine time the same player gets three again.
    runSeconds(24 * 3600);
    EXPECT_EQ(offers(), 3);
}

TEST_F(Theme, WorldIsDownloadedOnce) {
    using State = SlotsThemeResourceManager::DownloadState;
    // Dereferences the world's entry, so it may be called only for worlds that the edition has and
    // after the configuration has been read.
    const auto stateOf = [](const char* world) {
        return themePacks().checkWorldDownloadState(*themePacks().getWorldResourceInfo(world));
    };
    themePacks().readWorldResourceConfig();
    EXPECT_FALSE(themePacks().getWorldResourceInfo("EgyptWorld"));  // a world that this edition doesn't have
    themePacks().downloadWorld("MagicWorld");
    EXPECT_EQ(stateOf("MagicWorld"), State::NotDownloaded);  // the player must confirm first
    themePacks().onDownload();
    // A second confirmation during the download must not add another pack, so the list still holds
    // one.
    themePacks().onDownload();
    EXPECT_EQ(stateOf("MagicWorld"), State::Downloading);
    EXPECT_EQ(::host::SlotsResourcePackManager::sharedInstance().getResourcePackList().size(), 1U);
    // Lets the download run to its end; the state is asked for anew afterwards.
    runSeconds(10);
    EXPECT_EQ(stateOf("MagicWorld"), State::Normal);
}

}  // namespace slots
