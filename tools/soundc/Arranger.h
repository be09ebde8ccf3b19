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
    std::vector<Note> notes;  // sorted by start, until humanise() delays them
    double length = 0;        // seconds until the end of the last bar
};

// Converts the bars of a sound into notes with times: puts sections in playing order, repeats short lines to
// fill their section and converts chord steps to pitches.
Arrangement arrange(const Sound& sound, const Score& score);

// Adds small variations of timing and velocity, and a crescendo to the middle of each phrase. The result is
// always the same for the same arrangement.
void humanise(Arrangement& arrangement, double phraseSeconds);

}  // namespace soundc
