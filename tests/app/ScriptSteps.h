#pragma once

#include <cstdlib>
#include <sstream>
#include <string>
#include <vector>

#include "app/Game.h"
#include "app/ScriptedPlay.h"
#include "engine/base/Json.h"

namespace app {

// Returns options with rendering for tests that draw a frame now and then. The software renderer processes
// all pictures and calls but fills no pixels, which would take nearly all of its time.
inline Options renderedOptions(const std::string& room) {
    setenv("LP_NO_RAST", "1", 1);
    setenv("LP_NUM_THREADS", "0", 1);
    Options options = headlessOptions(room);
    options.hasRenderer = true;
    return options;
}

// Plays the steps, draws a frame after each if the game has a renderer, and returns the records of the
// "state" steps.
inline std::vector<engine::Json> play(Game& game, const std::string& steps) {
    std::ostringstream out;
    std::istringstream in(steps);
    ScriptedPlay(game, out).run(in, [&] { game.engine().drawFrame(); });
    std::vector<engine::Json> states;
    std::istringstream lines(out.str());
    for (std::string line; std::getline(lines, line);) states.push_back(engine::Json::parse(line));
    return states;
}

inline std::vector<engine::Json> play(const Options& options, const std::string& steps) {
    Game game(options, true);
    return play(game, steps);
}

// Plays until the condition is true or the time is over. Returns whether it became true.
template <class Condition>
bool playUntil(Game& game, double seconds, Condition isTrue) {
    constexpr double CHECK_INTERVAL_SECONDS = 0.5;
    for (double time = 0; time < seconds && !isTrue(); time += CHECK_INTERVAL_SECONDS)
        game.play(CHECK_INTERVAL_SECONDS);
    return isTrue();
}

// Plays until the condition is true, with this outcome for every spin that begins meanwhile.
template <class Condition>
bool playUntil(Game& game, double seconds, const std::vector<std::string>& outcome, Condition isTrue) {
    return playUntil(game, seconds, [&] {
        game.application().server().forceNextSpin(outcome);
        return isTrue();
    });
}

// Plays for some seconds, with this outcome for every spin that begins meanwhile.
inline void play(Game& game, double seconds, const std::vector<std::string>& outcome) {
    playUntil(game, seconds, outcome, [] { return false; });
}

}  // namespace app
