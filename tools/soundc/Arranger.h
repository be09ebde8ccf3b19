#pragma once

#include "tools/soundc/Score.h"

namespace soundc {

struct Note {
    const Instrument* instrument;
    double start, end;  // seconds
    int key;
    int velocity;
};

struct Arrangement {
    std::vector<Note> notes;  // in order of their start
    double length = 0;        // seconds, whole bars
};

// Turns bars into notes with times: sections in playing order, short lines repeated to fill their
// section, chord steps set to pitches.
Arrangement arrange(const Sound& sound, const Score& score);

// Takes the machine out of the playing: nobody strikes exactly on the beat or twice alike, and a phrase
// swells towards its middle. The same arrangement always comes out the same.
void humanise(Arrangement& arrangement, double phraseSeconds);

}  // namespace soundc
