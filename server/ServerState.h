#pragma once

#include <deque>
#include <functional>
#include <map>
#include <optional>
#include <set>
#include <string>

#include "server/Account.h"
#include "server/Random.h"
#include "server/machine/BonusGame.h"
#include "server/machine/Catalogue.h"
#include "server/machine/PersonalPrize.h"
#include "server/machine/Spin.h"

namespace server {

// What a player has going on one machine. It waits there while the player is away.
struct MachineProgress {
    FreeSpinSeries series;
    std::deque<BonusGame> bonusGames;
    PrizeState prize;
    bool isBought = false;  // for gems, and for good

    // Free spins with their pot, or bonus games: the player must be able to come back for them.
    bool hasPendingGames() const;

    // The pot of free spins that are over, though the player went before he was paid. It ends them.
    Chips takeFinishedWin();

    // Plays all that waits at once, for somebody who will not: what it has won. Choices are left to chance.
    Chips playPendingGames(const Machine& machine, Random& random);

    Json toJson() const;
    static MachineProgress fromJson(const Json& json);
    // The machine may have changed since: what it has no place for any more is given up, the pot is kept.
    void adaptTo(const Machine& machine);
};

// Chips that left the account for the double-up game and are not back yet.
struct DoubleUp {
    bool open = false;
    bool lost = false;
    Chips stake = 0;
};

class Tournament;

// The player's place in a machine room.
struct Seat {
    const Machine* machine;
    std::string room;
    int betRatio;                      // on entry; holds until he leaves
    Chips doubleUpLimit = 0;           // last amount won, until it was staked
    Tournament* tournament = nullptr;  // the tournament played here, null in normal play
};

// Everything the server knows. The desks work on it; it has no behaviour of its own beyond
// keeping itself consistent.
struct ServerState {
    ServerState(const std::string& assetsRoot, std::uint64_t seed)
        : random(seed), botRandom(~seed), catalogue(assetsRoot) {}

    double now = 0;        // seconds. They pass evenly, whatever happens to the player's clock
    double wallClock = 0;  // what that shows: for his days and hours
    bool developer = false;
    std::function<bool()> isFestivalActive;  // runs now
    Random random;
    // Draws everything that simulated players do, in rooms and in tournaments. Their activity must not change
    // the player's luck.
    Random botRandom;
    const Catalogue catalogue;
    Account account;
    std::map<int, MachineProgress> progress;  // by machine id
    DoubleUp doubleUp;
    std::optional<Seat> seat;
    std::set<std::string> zones;                 // logged in
    std::uint64_t lastPlayRequest = 0;           // number of the newest spin or choice that was taken
    std::vector<std::string> nextForcedOutcome;  // outcome of the next spin, as its "test" would say it

    void advanceClocks(double time, double passed);
    Timestamp timestamp() const { return {now, wallClock}; }

    // What is going on at the player's seat, in the machine room or in the tournament there.
    MachineProgress& seatProgress();

    // Brings a win to where this seat plays for: the account, or the score of the tournament.
    void creditWin(Chips amount);

    // Whether a machine is open to the player by level, tier or gems.
    bool isUnlocked(const Machine& machine) const;
    // Whether he may sit down there: also because something waits.
    bool canEnter(const Machine& machine) const;

    // Machines that are open to the player, each with what waits for him there.
    Json unlockedMachines() const;

    // Level at which a machine opens in the player's edition. Nothing: it stands in none of its worlds.
    std::optional<int> unlockLevel(const Machine& machine) const;

    // How many times a beginner's all bets are.
    Chips betMultiplier() const;

    // Gives a double-up stake back that the player has left lying.
    void refundDoubleUp();

    // The player gets up: what is won goes with him. Only the machine that he comes back to keeps the pot of
    // free spins that are over, until he has seen it.
    void leaveSeat(const Machine* next = nullptr);
    // His line was lost. What was on its way to him in a tournament is his.
    void dropSeat();

    Json toJson() const;
    void restore(const Json& json);
};

}  // namespace server
