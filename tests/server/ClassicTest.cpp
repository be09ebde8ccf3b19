// The free spins that the player of the three reels chooses himself.
#include <gmock/gmock.h>

#include "server/machine/Catalogue.h"
#include "server/machine/ForcedOutcome.h"
#include "server/machine/MachineRules.h"
#include "server/machine/PlaySpin.h"
#include "tests/server/Client.h"

namespace server {
namespace {

struct ClassicTest : testing::Test {
    const Catalogue catalogue{ASSETS_FOLDER};
    const Machine& machine = *catalogue.find("slotClassic");
};

// What one series wins by this choice, in stakes; a series won within it is played by the same one.
double worthOf(const Machine& machine, int level) {
    constexpr int SERIES = 150'000;
    Random random(3);
    Stake stake{.bet = 1, .lines = 5, .total = 5};
    Chips won = 0;
    Spin spin;
    for (int i = 0; i < SERIES; ++i) {
        Series series;
        series.open = series.choosing = true;
        while (!series.playedOut()) {
            if (std::exchange(series.choosing, false)) machine.rules->choose(machine, level, series);
            --series.left;
            playSpin({machine, stake, series, random}, spin);
            won += spin.win + spin.scatterWin;
            machine.rules->book(spin, series);
        }
    }
    return static_cast<double>(won) / (SERIES * stake.total);
}

TEST_F(ClassicTest, NoChoiceIsMuchBetterThanAnother) {
    const double middle = worthOf(machine, 1);
    for (const int choice : {0, 2}) EXPECT_NEAR(worthOf(machine, choice) / middle, 1, 0.05) << choice;
}

TEST_F(ClassicTest, TwoWildsBeforeAScatterAreTwoCherries) {
    constexpr int WILD = 9, CHERRY = 10, SCATTER = 11;
    Forced forced;
    forced.grid = {5, 6, 7, 1, 3, 4, WILD, WILD, SCATTER};
    Random random(1);
    Series series;
    Spin spin;
    playSpin({machine, {.bet = 1, .lines = 5, .total = 5}, series, random, &forced}, spin);
    EXPECT_EQ(spin.win, machine.pays[CHERRY][2]);
}

struct ClassicVisit : ClassicTest {
    struct Waiting {
        Chips freeSpins, choice;
        bool operator==(const Waiting&) const = default;
    };

    Waiting comeBack() {
        const Json room = fieldsOf(client.ask("playslots", {{"mi", machine.id}}), "playslots");
        return {number(room, "f"), number(room, "fm")};
    }
    std::string choose(int level) { return nameOf(client.ask("betfreegame", {{"b", level}}).back()); }
    // Chips that the spin has cost.
    Chips spin(const char* outcome) {
        const Chips before = client.chips();
        client.ask("spin", {{"b", 50}, {"l", 5}, {"test", {outcome}}});
        return before - client.chips();
    }

    Client client = Client::atMachine(machine.id);
};

TEST_F(ClassicVisit, ASeriesIsChosenOnceHoweverOftenThePlayerComesBack) {
    spin("freespin");
    EXPECT_EQ(comeBack().choice, 0);
    EXPECT_EQ(choose(2), "success");
    spin("none");
    EXPECT_EQ(comeBack(), (Waiting{9, 3}));
    EXPECT_EQ(choose(0), "refused 1003") << "it would fill the series up";
    EXPECT_EQ(comeBack(), (Waiting{9, 3}));

    spin("freespin");  // within the series: the new choice replaces what was left
    EXPECT_EQ(comeBack().choice, 0);
    EXPECT_EQ(choose(1), "success");
    for (int left = 4; left >= 1; --left) {
        spin("none");
        EXPECT_EQ(comeBack(), (Waiting{left, 2}));
    }
    EXPECT_EQ(spin("none"), 0);
    client.ask("leavefreegame");  // pays what they have won
    EXPECT_EQ(spin("none"), 250);
}

TEST_F(ClassicVisit, TheLastChoiceHoldsThoughAnOlderOneArrivesAfterIt) {
    spin("freespin");
    client.server().order({Fault::Kind::Late, "betfreegame", 1, 2});
    client.ask("betfreegame", {{"b", 0}});
    EXPECT_EQ(choose(2), "success");
    client.wait(3);
    spin("none");
    EXPECT_EQ(comeBack(), (Waiting{9, 3}));
}

TEST_F(ClassicVisit, ARefusedChoiceLeavesWhatWasWonBefore) {
    const auto refuse = [&] { client.server().order({Fault::Kind::Refused, "betfreegame", 1, 0, 2003}); };
    spin("freespin");
    refuse();
    choose(0);
    EXPECT_EQ(spin("none"), 250);

    spin("freespin");
    choose(0);
    spin("freespin");
    refuse();
    choose(2);
    for (int left = 2; left > 0; --left) EXPECT_EQ(spin("none"), 0);
    client.ask("leavefreegame");  // pays what they have won
    EXPECT_EQ(spin("none"), 250);
}

}  // namespace
}  // namespace server
