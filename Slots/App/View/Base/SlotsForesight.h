#pragma once

#include "Common/Prelude.h"

namespace slots {

class SlotsBaseGameView;

// What is shown and played next. It is told to the engine as soon as it is known, so that pictures and sounds
// are there when they are due: the server's answer comes a second or more before the last reel stops.
enum class Coming {
    Lobby,
    Machine,   // its screen
    Anything,  // that a machine may show: it is read little by little while one plays
    Race,      // the same for what a race adds
    RaceWin,   // its points, and the lightning that they throw
    GreatWin,  // with a page of its own
    DoubleUp,
    NewLevel,
    FreeSpins,     // their celebration and first page
    FreeSpinLook,  // the scenery that they are played in
    FreeSpinEnd,   // their last page
    UsualLook,     // the scenery that comes back after them
    BonusGame,
};

void foresee(Coming coming);
// What the player sees when he leaves a page, however long he stays there.
void foreseeBehind(Node& page, Coming coming);
// Everything that the last answer brings.
void foreseeResult(const SlotsBaseGameView& view);

}  // namespace slots
