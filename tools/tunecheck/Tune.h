#pragma once

#include "tools/soundc/Score.h"

// Properties of a machine's music according to its score.
struct Tune {
    // Share of notes that start between two beats or on a weak one, with no other note until after the next
    // beat.
    double offBeat = 0;
    int rhythms = 0;  // number of different rhythms of bars
    // How often the most frequent eight bars are heard in 15 minutes, in any instrument.
    double repeats = 0;
    double semitoneClashes = 0;  // share of notes a semitone next to the notes of the scatter chime
};

Tune analyzeTune(const soundc::Sound& loop, const soundc::Score& score);
