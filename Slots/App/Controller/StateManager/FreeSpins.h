#pragma once

#include <vector>

#include "Common/Prelude.h"

namespace slots {

// A series of free spins, from the spin that wins it until its last page has closed.
struct FreeSpins {
    // It has been won; the screen wears its look; its spins run; all of them are counted.
    enum class Stage { Won, Opened, Running, Over };

    int left = 0;
    int played = 0;                  // in earlier visits too
    Chips initialWin = 0;            // won before it is played on here: the scatters' pay, or all of it
    int choice = 0;                  // what the player has made of it, from 1; 0 nothing, or nothing yet
    int retriggerCount = 0;          // further series that it has won, which begin when it ends
    std::vector<int> symbolsBefore;  // the result that comes back with its end
    Stage stage = Stage::Won;

    bool isOnScreen() const { return stage >= Stage::Running; }  // last page included
};

}  // namespace slots
