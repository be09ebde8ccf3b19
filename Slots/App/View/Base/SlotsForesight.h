#pragma once

#include "Common/Prelude.h"

namespace slots {

class SlotsBaseGameView;

// What is shown and played next. It is told to the engine as soon as it is known, so that pictures and sounds
// are there when they are due: the server's answer comes a second or more before the last reel stops.
enum class Coming {
    Lobby,
    Entry,     // into a machine: what it is built from
    Machine,   // its screen
    Anything,  // that a machine may show: it is read little by little while one plays
    RaceScreen,
    RaceWin,  // its points, and the lightning that they throw
    Race,     // anything that it may add
    Win,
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
void foresee(Coming coming, const std::string& machine);  // before it is the one being played
// What the player sees when he leaves a page, however long he stays there.
void foreseeBehind(Node& page, Coming coming);
// Everything that the last answer brings.
void foreseeResult(const SlotsBaseGameView& view);

}  // namespace slots
