// The free spins of the three-reel machine, whose number the player chooses.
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

TEST_F(ClassicTest, TwoWildsBeforeAScatterPayAsTwoCherries) {
    constexpr int WILD = 9, CHERRY = 10, SCATTER = 11;
    ForcedOutcome forced;
    forced.grid = {5, 6, 7, 1, 3, 4, WILD, WILD, SCATTER};
    Random random(1);
    FreeSpinSeries series;
    Spin spin;
    playSpin({machine, {.lineBet = 1, .lines = 5, .total = 5}, series, random, &forced}, spin);
    EXPECT_EQ(spin.win, machine.pays[CHERRY][2]);
}

struct ClassicRoomTest : ClassicTest {
    struct PendingSpins {
        Chips freeSpins, choice;
        bool operator==(const PendingSpins&) const = default;
    };

    PendingSpins reenterRoom() {
        const Json room = fieldsOf(client.request("playslots", {{"mi", machine.id}}), "playslots");
        return {number(room, "f"), number(room, "fm")};
    }
    std::string choose(int level) { return nameOf(client.request("betfreegame", {{"b", level}}).back()); }
    // Returns the chips that the spin has cost.
    Chips spin(const char* outcome) {
        const Chips before = client.chips();
        client.request("spin", {{"b", 50}, {"l", 5}, {"test", {outcome}}});
        return before - client.chips();
    }

    Client client = Client::atMachine(machine.id);
};

TEST_F(ClassicRoomTest, ChoiceIsFinalAfterReentry) {
    spin("freespin");
    EXPECT_EQ(reenterRoom().choice, 0);
    EXPECT_EQ(choose(2), "success");
    spin("none");
    EXPECT_EQ(reenterRoom(), (PendingSpins{9, 3}));
    EXPECT_EQ(choose(0), "refused 1003") << "choosing again would refill the series";
    EXPECT_EQ(reenterRoom(), (PendingSpins{9, 3}));

    spin("freespin");  // within the free spins: the new choice replaces the rest
    EXPECT_EQ(reenterRoom().choice, 0);
    EXPECT_EQ(choose(1), "success");
    for (int left = 4; left >= 1; --left) {
        spin("none");
        EXPECT_EQ(reenterRoom(), (PendingSpins{left, 2}));
    }
    EXPECT_EQ(spin("none"), 0);
    client.request("leavefreegame");  // pays the total win
    EXPECT_EQ(spin("none"), 250);
}

TEST_F(ClassicRoomTest, LateOlderChoiceIsIgnored) {
    spin("freespin");
    client.server().injectFault({Fault::Kind::Late, "betfreegame", 1, 2});
    client.request("betfreegame", {{"b", 0}});
    EXPECT_EQ(choose(2), "success");
    client.wait(3);
    spin("none");
    EXPECT_EQ(reenterRoom(), (PendingSpins{9, 3}));
}

TEST_F(ClassicRoomTest, RefusedChoiceKeepsEarlierFreeSpins) {
    const auto refuse = [&] {
        client.server().injectFault({Fault::Kind::Refused, "betfreegame", 1, 0, 2003});
    };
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
    client.request("leavefreegame");  // pays the total win
    EXPECT_EQ(spin("none"), 250);
}

}  // namespace
}  // namespace server
