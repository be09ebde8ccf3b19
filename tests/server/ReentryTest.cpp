// Whoever comes back finds what he would have had, had he stayed.
#include <gmock/gmock.h>

#include <functional>
#include <utility>

#include "server/ServerState.h"
#include "server/machine/Catalogue.h"
#include "server/machine/ForcedOutcome.h"
#include "server/machine/PlaySpin.h"
#include "server/machine/PlayToEnd.h"
#include "server/tournament/TournamentType.h"
#include "tests/server/Client.h"

namespace server {
namespace {

// A few free spins into a series, with all that the machine type remembers of them.
Series leftHalfway(const Machine& machine, Random& random) {
    constexpr int PLAYED = 3;
    const auto wanted = readForced({"freespin"}, machine);
    const Stake stake = race::stake(machine);
    Series series;
    Spin spin;
    playSpin({machine, stake, series, random, &*wanted}, spin);
    series.open = true;
    series.stake = stake;
    machine.rules->book(spin, series);
    while (series.played < PLAYED) {
        if (std::exchange(series.choosing, false))
            machine.rules->choose(machine, machine.rules->choices(machine, series).front(), series);
        --series.left;
        ++series.played;
        playSpin({machine, stake, series, random}, spin);
        machine.rules->book(spin, series);
    }
    return series;
}

TEST(ComingBack, LetsFreeSpinsWinWhatTheyWouldHaveWon) {
    const Catalogue catalogue{ASSETS_FOLDER};
    for (const Machine& machine : catalogue.machines()) {
        if (!machine.playable) continue;
        Random random(5);
        Series stayed = leftHalfway(machine, random), back = stayed;
        machine.rules->comeBack(machine, back, random);
        // A wild is placed anew, on the same cell here.
        if (std::exchange(back.choosing, stayed.choosing) != stayed.choosing)
            machine.rules->choose(machine, stayed.memory.front(), back);
        Random luck(9), sameLuck(9);
        EXPECT_EQ(playSeriesOut(machine, back, luck), playSeriesOut(machine, stayed, sameLuck))
            << machine.name;
        machine.rules->comeBack(machine, stayed, random);
        EXPECT_TRUE(stayed.playedOut()) << machine.name;
    }
}

struct SeriesWin {
    Chips lines;  // of the spin that wins the series; paid at once
    Chips pot;    // paid by the last page
};

SeriesWin playAllFreeSpins(Client& client) {
    Json answer = fieldsOf(client.spin("freespin"), "spin");
    SeriesWin win{number(answer, "w"), number(answer, "sw")};
    for (Chips left = number(answer, "f"); left > 0; left += number(answer, "f") - 1) {
        answer = fieldsOf(client.spin("win"), "spin");
        win.pot += number(answer, "w");
    }
    return win;
}

void loseLine(Client& client) {
    client.server().order({Fault::Kind::ConnectionLost, "", 1, 3});
    client.wait(4);
    client.ask("login");
}

TEST(Leaving, TakesTheWinOfFreeSpinsThatAreOverAlong) {
    const std::vector<std::pair<const char*, std::function<void(Client&)>>> ways = {
        {"home", [](Client& client) { client.ask("exitroom"); }},
        {"to another machine",
         [](Client& client) {
             client.ask("playslots", {{"mi", EGYPT}});
         }},
        {"home, while the line is lost",
         [](Client& client) {
             loseLine(client);
             client.ask("exitroom");
         }},
    };
    for (const auto& [way, leave] : ways) {
        auto client = Client::atMachine(FARM);
        const Chips before = client.chips() - STAKE;
        const SeriesWin win = playAllFreeSpins(client);
        leave(client);
        EXPECT_EQ(client.chips(), before + win.lines + win.pot) << way;
    }
}

TEST(ComingBack, ShowsTheWinOfFreeSpinsWhoseLastOneHasLostTheLine) {
    auto client = Client::atMachine(FARM);
    const Chips before = client.chips() - STAKE;
    const SeriesWin win = playAllFreeSpins(client);
    loseLine(client);
    const Json waiting = fieldsOf(client.ask("playslots", {{"mi", FARM}}), "playslots");
    EXPECT_EQ(waiting["f"], "0");
    EXPECT_GT(number(waiting, "fp"), 0);
    EXPECT_EQ(number(fieldsOf(client.ask("leavefreegame"), "leavefreegame"), "w"), win.pot);
    EXPECT_EQ(client.chips(), before + win.lines + win.pot);
}

TEST(ComingBack, BreaksNoMachineWhoseSavedSeriesHasLostWhatItRemembers) {
    const Catalogue catalogue{ASSETS_FOLDER};
    for (const Machine& machine : catalogue.machines()) {
        if (!machine.playable) continue;
        SCOPED_TRACE(machine.name);
        Random random(5);
        Progress progress;
        progress.series = leftHalfway(machine, random);
        progress.series.memory.clear();
        progress.fitTo(machine);
        machine.rules->comeBack(machine, progress.series, random);
        EXPECT_GE(playSeriesOut(machine, progress.series, random), 0);
    }
}

}  // namespace
}  // namespace server
