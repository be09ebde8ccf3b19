#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "Common/Prelude.h"

namespace slots {

// What a player finds again at the next visit to a machine, in a lobby and in worlds apart. The high roller
// is each player's own; the rest is the device's.
struct SlotsUserHabit {
    Chips bet = 0;  // the machine's own, before the ratio
    std::int64_t lines = 0;
    std::vector<int> symbols;  // on the reels
    bool isHighRoller = false;

    static bool isFirstVisit(const std::string& machine);
    void save(const std::string& machine) const;
    // Takes over what has been saved, and keeps the rest.
    void load(const std::string& machine);
};

}  // namespace slots
