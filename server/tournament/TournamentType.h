#pragma once

#include <string>
#include <vector>

#include "server/machine/Bet.h"
#include "server/machine/Machine.h"

namespace server {

// One kind of tournament.
struct TournamentType {
    enum Kind { TopRanks = 1, FirstAndLast = 2, TimeLimit = 3 };

    int id;
    std::string name;
    Kind kind;
    Chips cost;
    std::string prizeShares;  // of the prize pool, by rank, as the client reads them
    std::vector<Chips> levelAwards;

    // For a beginner. The levels are those of the time-limit kind, each dearer than the last.
    Chips costAt(int level) const { return cost * (level + 1); }

    std::vector<double> prizeShareList() const;

    // Prizes by rank, best first; most ranks have none.
    std::vector<Chips> prizes(Chips entryCost) const;
};

namespace tournament {

inline constexpr int PLAYERS = 10;
inline constexpr double FEE_SHARE = 0.1;
inline constexpr int DURATION_SECONDS = 420;   // seconds, enough for all spins and 25 free ones by auto spin
inline constexpr int COUNTDOWN_SECONDS = 4;    // before it, where a race waits for its players
inline constexpr int ENTRY_OPEN_SECONDS = 60;  // seconds in which a round takes players, and then
inline constexpr int ENTRY_CLOSED_SECONDS = 15;  // until the next one does
inline constexpr Chips TARGET_TOTAL_BET = 1000;  // credits for a spin, about the same on every machine
inline constexpr int SPINS = 30;                 // that the credits last for; everybody has as many
inline constexpr int TIME_LIMIT_LEVELS = 3;      // of the time-limit kind
// For the prizes of the last ranks; SlotsTournamentMachineListView says so. Those prizes are below the entry
// fee, or it would pay to play no more.
inline constexpr int QUALIFYING_SPINS = 10;

// In the order that the lobby shows them: time-limit kinds last, it stops there.
const std::vector<TournamentType>& types();
const TournamentType* findType(std::int64_t id);

// Machines that tournaments are held on: all that can be played.
std::vector<const Machine*> machines(const std::vector<Machine>& catalogue);

Bet betOf(const Machine& machine);  // of every spin, in credits
inline Chips credits(const Machine& machine) {
    return SPINS * betOf(machine).total;
}
inline Chips neededScore(const Machine& machine) {
    return 20 * betOf(machine).total;
}

// The door to the tournaments of a machine: it opens again and again, on every machine at its own hour. Who
// has gone through races for as long as everybody else.
struct EntryWindow {
    double age;  // seconds since it has opened

    bool acceptsPlayers() const { return age < ENTRY_OPEN_SECONDS; }
    double secondsToChange() const {
        return (acceptsPlayers() ? ENTRY_OPEN_SECONDS : ENTRY_OPEN_SECONDS + ENTRY_CLOSED_SECONDS) - age;
    }  // until that changes
};
EntryWindow entryWindowAt(double now, int type, int machine);

}  // namespace tournament
}  // namespace server
