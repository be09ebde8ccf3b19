#pragma once

#include <string>
#include <vector>

#include "server/machine/Machine.h"

namespace server {

// One kind of tournament.
struct RaceType {
    enum Kind { TopRanks = 1, FirstAndLast = 2, TimeLimit = 3 };

    int id;
    std::string name;
    Kind kind;
    Chips cost;
    std::string shares;  // of the prize pool, by rank, as the client reads them
    std::vector<Chips> levelAwards;

    std::vector<double> shareList() const;

    // Prizes by rank, best first; most ranks have none.
    std::vector<Chips> prizes(Chips entryCost) const;
};

namespace race {

inline constexpr int PLAYERS = 10;
inline constexpr double FEE = 0.1;
inline constexpr int LENGTH = 300;     // seconds, and then
inline constexpr int SEATING = 4;      // before it, where a race waits for its players
inline constexpr int PAUSE = 15;       // until the next round
inline constexpr int LAST_ENTRY = 60;  // before the end: later nobody pays for so little play
inline constexpr int GRACE = 15;
inline constexpr Chips STAKE = 250;          // credits for a spin, about the same on every machine
inline constexpr Chips SPINS = 100;          // stakes that the credits last for
inline constexpr int LIMIT_LEVELS = 3;       // of the time-limit kind, each dearer than the last
inline constexpr int QUALIFYING_SPINS = 10;  // for the prizes of the last ranks

// In the order that the lobby shows them: time-limit kinds last, it stops there.
const std::vector<RaceType>& types();
const RaceType* findType(std::int64_t id);

// Machines that tournaments are held on, by the catalogue, as far as they can be played.
std::vector<const Machine*> machines(const std::vector<Machine>& catalogue);

Chips bet(const Machine& machine);  // credits per line
Chips stake(const Machine& machine);
inline Chips credits(const Machine& machine) {
    return SPINS * stake(machine);
}
inline Chips neededScore(const Machine& machine) {
    return 20 * stake(machine);
}

// Rounds run all the time, on every machine at its own hour.
struct Round {
    double age;  // seconds since it began

    bool takesPlayers() const { return age < LENGTH - LAST_ENTRY; }
    // Whoever has just read that it does is let in.
    bool letsIn() const { return age < LENGTH - LAST_ENTRY + GRACE; }
    double left() const { return LENGTH - age; }
    double untilNext() const { return LENGTH + PAUSE - age; }
};
Round roundAt(double now, int type, int machine);

}  // namespace race
}  // namespace server
