#pragma once

#include <string>
#include <vector>

#include "server/machine/Bet.h"
#include "server/machine/Machine.h"

namespace server {

// Kind, cost and prizes of tournaments.
struct TournamentType {
    enum Kind { TopRanks = 1, FirstAndLast = 2, TimeLimit = 3 };

    int id;
    std::string name;
    Kind kind;
    Chips cost;
    std::string prizeShares;  // of the prize pool, by rank, in the client's format
    std::vector<Chips> levelAwards;

    // Returns the entry cost at player level 1. `level` is that of the time-limit kind; higher levels cost
    // more.
    Chips costAt(int level) const { return cost * (level + 1); }

    std::vector<double> prizeShareList() const;

    // Returns the prizes by rank, best first; 0 for most ranks.
    std::vector<Chips> prizes(Chips entryCost) const;
};

namespace tournament {

inline constexpr int PLAYERS = 10;
inline constexpr double FEE_SHARE = 0.1;
inline constexpr int DURATION_SECONDS = 420;     // enough for all spins and 25 free spins with AUTO
inline constexpr int COUNTDOWN_SECONDS = 4;      // before a time-limit tournament begins
inline constexpr int ENTRY_OPEN_SECONDS = 60;    // in which players can enter a round
inline constexpr int ENTRY_CLOSED_SECONDS = 15;  // until the next round
inline constexpr Chips TARGET_TOTAL_BET = 1000;  // in credits, about the same on every machine
inline constexpr int SPINS = 30;                 // that the credits pay for, equal for all players
inline constexpr int TIME_LIMIT_LEVELS = 3;
// Spins needed for the prizes of the last ranks, as SlotsTournamentMachineListView tells the player. These
// prizes are below the entry cost, so that stopping early never pays.
inline constexpr int QUALIFYING_SPINS = 10;

// The tournament types, in the order of the lobby, which expects time-limit kinds last.
const std::vector<TournamentType>& types();
const TournamentType* findType(std::int64_t id);

// Returns the machines that offer tournaments.
std::vector<const Machine*> machines(const std::vector<Machine>& catalogue);

Bet betOf(const Machine& machine);  // of every spin, in credits
inline Chips credits(const Machine& machine) {
    return SPINS * betOf(machine).total;
}
inline Chips neededScore(const Machine& machine) {
    return 20 * betOf(machine).total;
}

// The time in which players can enter the tournaments of a machine. It repeats, with an offset that depends
// on tournament type and machine. Each tournament has its full duration, no matter when the player enters.
struct EntryWindow {
    double age;  // seconds since entry last opened

    bool acceptsPlayers() const { return age < ENTRY_OPEN_SECONDS; }
    // Seconds until `acceptsPlayers` changes.
    double secondsToChange() const {
        return (acceptsPlayers() ? ENTRY_OPEN_SECONDS : ENTRY_OPEN_SECONDS + ENTRY_CLOSED_SECONDS) - age;
    }
};
EntryWindow entryWindowAt(double now, int type, int machine);

}  // namespace tournament
}  // namespace server
