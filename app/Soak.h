#pragma once

#include <cstdint>
#include <string>

namespace app {

struct SoakOptions {
    std::string room = "all";
    std::string edition = {};  // see Options
    int spins = 200;           // for each room
    std::uint64_t seed = 1;
    bool faults = false;  // injects faults at random, and delays pages
    bool tournament = false;
    bool hasLocks = false;  // see Options; starts outside the machines
};

struct SoakResult {
    int rooms = 0;
    int spins = 0;
    int errors = 0;      // see Log::errorCount()
    int stuck = 0;       // three minutes at a machine without a possible spin
    int mismatches = 0;  // differences between shown and real balances at rest
    int unplayed = 0;    // machines to test on which no spin was played

    bool isClean() const { return errors == 0 && stuck == 0 && mismatches == 0 && unplayed == 0; }
};

// Plays without a screen by tapping at random: spins, opens pages, leaves the machine and returns.
SoakResult soak(const SoakOptions& options);

}  // namespace app
