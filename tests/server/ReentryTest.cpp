// A player who leaves and returns must get the same as one who stays.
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

// Plays a few free spins of a series, so that its memory is filled.
FreeSpinSeries playPartOfSeries(const Machine& machine, Random& random) {
    constexpr int PLAYED = 3;
    const auto wanted = parseForcedOutcome({"freespin"}, machine);
    const Bet bet = tournament::betOf(machine);
    FreeSpinSeries series;
    Spin spin;
    // This spin is forced to win the free spins. The calls in the loop leave the forced outcome
    // out, so their results come from the random generator.
    playSpin({machine, bet, series, random, &*wanted}, spin);
    // The series is opened by hand, with the bet of the winning spin, because the machine is
    // called directly here and not through a client request.
    series.open = true;
    series.bet = bet;
    machine.rules->updateSeries(spin, series);
    while (series.played < PLAYED) {
        // A pending choice is made before the next spin, and the flag is cleared first. Taking the
        // first choice keeps the result repeatable for a given seed.
        if (std::exchange(series.canChoose, false))
            machine.rules->choose(machine, machine.rules->choices(machine, series).front(), series);
        // The counters move before the spin, so playSpin and updateSeries see the current spin as
        // already taken from the series.
        --series.left;
        ++series.played;
        playSpin({machine, bet, series, random}, spin);
        machine.rules->updateSeries(spin, series);
    }
    return series;
}

TEST(Reentry, FreeSpinsPayTheSameAsWithoutLeaving) {
    const Catalogue catalogue{ASSETS_FOLDER};
    for (const Machine& machine : catalogue.machines()) {
        if (!machine.isPlayable) continue;
        Random random(5);
        // Both series are equal up to here; resuming one of them is what the test compares with
        // staying.
        FreeSpinSeries stayed = playPartOfSeries(machine, random), back = stayed;
        machine.rules->resumeSeries(machine, back, random);
        // Places the wild in the same cell again, as the player must choose one after a return.
        if (std::exchange(back.canChoose, stayed.canChoose) != stayed.canChoose)
            machine.rules->choose(machine, stayed.memory.front(), back);
        // Equal seeds give both series the same random numbers, so a different win can come only
        // from the state that resumeSeries left.
        Random firstRandom(9), secondRandom(9);
        EXPECT_EQ(playSeriesToEnd(machine, back, firstRandom), playSeriesToEnd(machine, stayed, secondRandom))
            << machine.name;
        // This series has just been played to its end, and resuming it must not give it new spins.
        machine.rules->resumeSeries(machine, stayed, random);
        EXPECT_TRUE(stayed.isFinished()) << machine.name;
    }
}

struct SeriesWin {
    Chips lines;     // of the spin that wins the free spins, paid at once
    Chips totalWin;  // paid at the end of the free spins
};

// Plays until no free spin is left and sums the wins. Each spin uses one and may win more: with 8
// left, a spin that wins none leaves 7, and one that wins 8 leaves 15. The total starts with the
// sw of the triggering spin, so that amount is not part of the lines.
SeriesWin playAllFreeSpins(Client& client) {
    Json response = fieldsOf(client.spin("freespin"), "spin");
    SeriesWin win{number(response, "w"), number(response, "sw")};
    for (Chips left = number(response, "f"); left > 0; left += number(response, "f") - 1) {
        response = fieldsOf(client.spin("win"), "spin");
        win.totalWin += number(response, "w");
    }
    return win;
}

// The same server keeps running and the client logs in again, so this tests a reconnection, not a
// restart from a save file.
void loseConnection(Client& client) {
    client.server().injectFault({Fault::Kind::ConnectionLost, "", 1, 3});
    client.wait(4);
    client.request("login");
}

TEST(LeavingRoom, PaysTheWinOfFinishedFreeSpins) {
    const std::vector<std::pair<const char*, std::function<void(Client&)>>> ways = {
        {"to the lobby", [](Client& client) { client.request("exitroom"); }},
        {"to another machine",
         [](Client& client) {
             client.request("playslots", {{"mi", EGYPT}});
         }},
        {"to the lobby after a lost connection",
         [](Client& client) {
             loseConnection(client);
             client.request("exitroom");
         }},
    };
    for (const auto& [way, leave] : ways) {
        auto client = Client::atMachine(FARM);
        // The spin that wins the series costs one total bet and the free spins cost nothing, so
        // the bet is taken off once.
        const Chips before = client.chips() - TOTAL_BET;
        const SeriesWin win = playAllFreeSpins(client);
        leave(client);
        EXPECT_EQ(client.chips(), before + win.lines + win.totalWin) << way;
    }
}

TEST(Reentry, ShowsTheTotalWinAfterALostConnection) {
    auto client = Client::atMachine(FARM);
    const Chips before = client.chips() - TOTAL_BET;
    const SeriesWin win = playAllFreeSpins(client);
    loseConnection(client);
    const Json pending = fieldsOf(client.request("playslots", {{"mi", FARM}}), "playslots");
    // No spin is left, but the series is not closed yet: its total win is still owed, and
    // leavefreegame pays it below.
    EXPECT_EQ(pending["f"], "0");
    EXPECT_GT(number(pending, "fp"), 0);
    EXPECT_EQ(number(fieldsOf(client.request("leavefreegame"), "leavefreegame"), "w"), win.totalWin);
    EXPECT_EQ(client.chips(), before + win.lines + win.totalWin);
}

TEST(Reentry, SavedSeriesWithoutMemoryStaysPlayable) {
    const Catalogue catalogue{ASSETS_FOLDER};
    for (const Machine& machine : catalogue.machines()) {
        if (!machine.isPlayable) continue;
        SCOPED_TRACE(machine.name);
        Random random(5);
        MachineProgress progress;
        progress.series = playPartOfSeries(machine, random);
        // Imitates a save without the memory. As for a loaded game, adaptTo runs before the series
        // is resumed, and the rest must then be playable to the end.
        progress.series.memory.clear();
        progress.adaptTo(machine);
        machine.rules->resumeSeries(machine, progress.series, random);
        EXPECT_GE(playSeriesToEnd(machine, progress.series, random), 0);
    }
}

}  // namespace
}  // namespace server
