#pragma once

#include <cstdint>
#include <string>

namespace app {

struct SoakOptions {
    std::string room = "all";
    std::string edition = {};  // see Options
    int spins = 200;           // in every room
    std::uint64_t seed = 1;
    bool faults = false;  // injects server faults at random, and delays pages
    bool tournament = false;
    bool hasLocks = false;  // see Options; starts in the lobby, whatever the room
};

struct SoakResult {
    int rooms = 0;
    int spins = 0;
    int errors = 0;      // errors in the log
    int stuck = 0;       // no spin possible for three minutes
    int mismatches = 0;  // differences between shown and owned chips at rest
    int unplayed = 0;    // machines to test on which no spin was played

    bool isClean() const { return errors == 0 && stuck == 0 && mismatches == 0 && unplayed == 0; }
};

// Plays without a screen by tapping at random: spins, opens pages, leaves the machine and returns.
SoakResult soak(const SoakOptions& options);

}  // namespace app
