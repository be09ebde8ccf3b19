#pragma once

#include "tools/soundc/Score.h"

// What a score tells of a machine's tune.
struct Tune {
    double offBeat = 0;  // part of its notes that come before a beat and leave the beat itself silent
    int rhythms = 0;     // bars that differ in when notes are struck
    double returns =
        0;            // how often the same eight bars are heard in a quarter of an hour, whoever plays them
    double rubs = 0;  // part of all notes that lie a semitone beside the scatters' chime
};

Tune analyzeTune(const soundc::Sound& loop, const soundc::Score& score);
