#pragma once

#include <vector>

#include "Common/Prelude.h"

namespace slots {

// A free-spin series, from the spin that wins it until its end page has closed.
struct FreeSpins {
    // Won: not started yet. Opened: the screen has the look of free spins. Running: its spins are played.
    // Over: all spins are played, and the end page is open or still to come.
    enum class Stage { Won, Opened, Running, Over };

    int left = 0;
    int played = 0;                  // including those of earlier visits to the machine
    Chips initialWin = 0;            // shown win at the start of the free spins
    int choice = 0;                  // number of the player's choice, from 1; 0: none
    int retriggerCount = 0;          // further free-spin series won in this one, which begin after it
    std::vector<int> symbolsBefore;  // `spinResult` to restore after the free spins
    Stage stage = Stage::Won;

    bool isOnScreen() const { return stage >= Stage::Running; }  // including its end page
};

}  // namespace slots
