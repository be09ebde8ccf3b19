#pragma once

#include <cstdint>
#include <string>

namespace app {

struct SoakOptions {
    std::string room = "all";
    std::string edition = {};  // as in Options
    int spins = 200;           // in every room
    std::uint64_t seed = 1;
    bool faults = false;  // of the server, now and then; and pages come late
    bool tournament = false;
    bool hasLocks = false;  // as in Options; starts in the hall, whatever the room
};

struct SoakResult {
    int rooms = 0;
    int spins = 0;
    int errors = 0;      // lines in the log
    int stuck = 0;       // no play possible for three minutes
    int mismatches = 0;  // what is shown and what is owned differ when all is quiet
    int unplayed = 0;    // rooms without a single spin: the child has only found others

    bool isClean() const { return errors == 0 && stuck == 0 && mismatches == 0 && unplayed == 0; }
};

// Plays like an impatient child, without a screen: taps whatever can be touched, spins, leaves, comes back.
SoakResult soak(const SoakOptions& options);

}  // namespace app
