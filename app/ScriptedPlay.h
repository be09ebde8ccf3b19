#pragma once

#include <functional>
#include <iosfwd>
#include <span>
#include <stdexcept>
#include <string>

#include "app/Game.h"

namespace app {

struct BadStep : std::runtime_error {
    using runtime_error::runtime_error;
};

// Plays the game by a script with one step a line:
//   wait SECONDS                 tap X Y | tap @NAME          hold X Y SECONDS | hold @NAME SECONDS
//   drag X1 Y1 X2 Y2 SECONDS     key back                     force PRESET | force SYMBOLS
//   fault KIND [COMMAND] [SECONDS]    shot FILE.png           state               quit
// Positions are in design points from the lower left. Buttons that cost something or open a page reject
// taps when they have just appeared under repeated taps; `tap @NAME` reports this. Empty lines and lines that
// begin with # are ignored.
//
// `state` prints the state of the game; "touchable" lists the names for `tap @NAME`.
//
// `force` sets the result of the next spin: a preset, the symbols of the whole grid row by row (numbers as in
// the machine file), or the stop position of each reel. The presets are big, bonus, feature, five, freespin,
// jackpot, levelup, mega, none and win. Some lists of numbers stand for presets (ForcedOutcome.cpp).
// "jackpot" and "levelup" need a spin that is paid in chips, "jackpot" also a bet that can win it, such as
// MAX BET.
//
// `fault` affects the next command, or the next one of the given name: the command is late or refused, or its
// response is lost or repeated. "late" and "lost" may also affect messages that answer no command, such as
// the spin of a bot. "silent" and "cut" affect the whole connection immediately.
class ScriptedPlay {
  public:
    ScriptedPlay(Game& game, std::ostream& out) : game_(game), out_(out) {}

    // Runs the steps until the last one, "quit" or the end of the window. Throws BadStep if a step cannot be
    // done.
    void run(
        std::istream& steps, const std::function<void()>& afterEach = [] {});
    void step(const std::string& line);
    bool hasQuit() const { return quit_; }

  private:
    using Words = std::span<const std::string>;

    void wait(Words words);
    void tap(Words words);
    void hold(Words words);
    void drag(Words words);
    void key(Words words);
    void force(Words words);
    void fault(Words words);
    void shot(Words words);
    void state(Words words);
    void quit(Words words);
    void press(engine::Point at, double seconds);
    engine::Point findPoint(Words words) const;

    struct Step;
    static const Step* find(const std::string& name);

    Game& game_;
    std::ostream& out_;
    bool quit_ = false;
};

// Opens the file with the steps; "-" = standard input. Throws BadStep if it cannot be read.
std::istream& openSteps(const std::string& path, std::ifstream& file);

}  // namespace app
