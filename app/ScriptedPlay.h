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

// Plays the game in a person's place, one step a line:
//   wait SECONDS                 tap X Y | tap @NAME          hold X Y SECONDS | hold @NAME SECONDS
//   drag X1 Y1 X2 Y2 SECONDS     key back                     force PRESET | force SYMBOLS
//   fault KIND [COMMAND] [SECONDS]    shot FILE.png           state               quit
// Places are in design points from the lower left. What costs something hears no tap right after another one:
// `tap @NAME` says so. Empty lines and those that begin with # are passed over.
// `force` orders the next spin: a result by name, the symbols of the whole grid row by row, as the machine
// file numbers them, or where each reel stops. "jackpot" and "levelup" come with a spin that is paid in
// chips, "jackpot" with MAX BET only. `fault` strikes the next command, or the one that it names; "silent"
// and "cut" strike everything, at once.
class ScriptedPlay {
  public:
    ScriptedPlay(Game& game, std::ostream& out) : game_(game), out_(out) {}

    // Plays to the end of the steps or to "quit". Throws BadStep on a step that cannot be done.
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

// The steps that a person asks for: a file, or standard input for "-". Throws BadStep when it can't be read.
std::istream& openSteps(const std::string& path, std::ifstream& file);

}  // namespace app
