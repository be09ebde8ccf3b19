#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "Common/Prelude.h"

namespace slots {

// A player's settings at a machine, saved between visits and separately for the lobby and the themed worlds.
// The high-roller setting is saved for each player, the others for the device.
struct SlotsUserHabit {
    Chips bet = 0;  // per line, without the level's bet ratio; in themed worlds the total bet
    std::int64_t lines = 0;
    std::vector<int> symbols;  // on the reels when the settings were saved
    bool isHighRoller = false;

    static bool isFirstVisit(const std::string& machine);
    void save(const std::string& machine) const;
    // Reads the saved values and leaves the others unchanged.
    void load(const std::string& machine);
};

}  // namespace slots
