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

// The player's pending games and prize progress at one machine, or in one tournament.
struct MachineProgress {
    FreeSpinSeries series;
    std::deque<BonusGame> bonusGames;
    PrizeState prize;
    bool isBought = false;  // with gems, permanently

    // Whether a free-spin series or bonus games are pending. The player can return to them, even if the
    // machine is locked.
    bool hasPendingGames() const;

    // Ends a finished free-spin series that was not paid yet, and returns its win.
    Chips takeFinishedWin();

    // Plays all pending games at once, with random choices, and returns their total win.
    Chips playPendingGames(const Machine& machine, Random& random);

    Json toJson() const;
    static MachineProgress fromJson(const Json& json);
    // Adapts saved progress to the machine, which an update may have changed. Keeps the win of free spins
    // that the machine no longer supports.
    void adaptTo(const Machine& machine);
};

// The double-up game. Leaving it credits the stake to the account.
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
    int betRatio;                      // factor of all bets, fixed on entering
    Chips doubleUpLimit = 0;           // highest stake of the next double-up game
    Tournament* tournament = nullptr;  // null in normal play
};

// The data that the handlers share. Jackpots, tournaments and the players in the room have classes of their
// own.
struct ServerState {
    ServerState(const std::string& assetsRoot, std::uint64_t seed)
        : random(seed), botRandom(~seed), catalogue(assetsRoot) {}

    double now = 0;        // steady time in seconds; follows the player's clock only while the game is closed
    double wallClock = 0;  // the player's clock
    bool developer = false;
    std::function<bool()> isFestivalActive;
    Random random;
    // Separate generator for bots and rivals, so that their activity does not change the player's outcomes.
    Random botRandom;
    const Catalogue catalogue;
    Account account;
    std::map<int, MachineProgress> progress;  // by machine id
    DoubleUp doubleUp;
    std::optional<Seat> seat;
    std::set<std::string> zones;                 // server zones that the client is logged in to
    std::uint64_t lastPlayRequest = 0;           // number of the latest accepted spin or choice
    std::vector<std::string> nextForcedOutcome;  // in the format of parseForcedOutcome()

    void advanceClocks(double newWallClock, double passed);
    Timestamp timestamp() const { return {now, wallClock}; }

    // Returns the progress at the player's seat: of the machine, or of the tournament played there.
    MachineProgress& seatProgress();

    // Credits a win to the account, or to the score of the tournament.
    void creditWin(Chips amount);

    // Whether the player's level, VIP tier or a purchase with gems unlocks the machine.
    bool isUnlocked(const Machine& machine) const;
    // Whether the machine is unlocked, or free spins or bonus games are pending there.
    bool canEnter(const Machine& machine) const;

    // Lists the machines for which canEnter() is true, with pending free spins and prize progress.
    Json unlockedMachines() const;

    // Returns the level that unlocks the machine in the player's edition; nothing if none of its worlds has
    // the machine.
    std::optional<int> unlockLevel(const Machine& machine) const;

    // Returns the factor between the player's bets and those of level 1.
    Chips betMultiplier() const;

    // Ends the double-up game and credits its stake.
    void refundDoubleUp();

    // Ends the seat and pays all finished free-spin series, except the one at `next`, the machine that the
    // player enters: it is paid there.
    void leaveSeat(const Machine* next = nullptr);
    // Ends the seat without paying finished free spins, as when the connection is lost. Credits the stake of
    // a double-up game and an unclaimed mystery jackpot.
    void dropSeat();

    Json toJson() const;
    void restore(const Json& json);
};

}  // namespace server
