#pragma once

#include <istream>

#include "app/Options.h"

namespace bench {

// Plays the steps of a script (app/ScriptedPlay.h) as a player has them, with sound and no faster than time
// goes. Tells after each how long the game made him wait for a picture, how often frames cover the screen in
// the worst second, and in the last one if no page stands there then, and how much memory it takes. One step
// more is known: `busy SECONDS` plays the machine that is open, and a little longer until it rests.
void playSteps(const app::Options& options, std::istream& steps);

// Of the whole play, as the system has seen it. Without a graphics card the textures are part of it.
double peakMegabytes();

}  // namespace bench
