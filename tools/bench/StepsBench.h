#pragma once

#include <istream>

#include "app/Options.h"

namespace bench {

// Plays the steps of a script (app/ScriptedPlay.h) with sound and in real time. After each step, prints its
// frame times and overdraw, and the memory used. Supports an additional step: `busy SECONDS` plays the open
// machine for this time, and up to four minutes longer until it is idle.
void playSteps(const app::Options& options, std::istream& steps);

// Returns the peak memory of the process in megabytes. Without a graphics card, this includes all textures.
double peakMegabytes();

}  // namespace bench
