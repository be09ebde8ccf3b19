#pragma once

#include <sstream>
#include <string>
#include <vector>

#include "app/Game.h"
#include "app/ScriptedPlay.h"
#include "engine/base/Json.h"

namespace app {

// Plays the steps; the records that the state steps print.
inline std::vector<engine::Json> play(Game& game, const std::string& steps) {
    std::ostringstream out;
    std::istringstream in(steps);
    ScriptedPlay(game, out).run(in);
    std::vector<engine::Json> states;
    std::istringstream lines(out.str());
    for (std::string line; std::getline(lines, line);) states.push_back(engine::Json::parse(line));
    return states;
}

inline std::vector<engine::Json> play(const Options& options, const std::string& steps) {
    Game game(options, true);
    return play(game, steps);
}

// Plays until it is true, at most so long. False: it never was.
template <class Condition>
bool playUntil(Game& game, double seconds, Condition isTrue) {
    constexpr double BETWEEN_LOOKS = 0.5;
    for (double time = 0; time < seconds && !isTrue(); time += BETWEEN_LOOKS) game.play(BETWEEN_LOOKS);
    return isTrue();
}

}  // namespace app
