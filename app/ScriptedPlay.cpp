/*
 * Plays a script against the running game, line by line. run() reads the lines, and step() splits
 * each into words, looks up the first in a table, checks the number of the others and calls the
 * method of that step. These methods move the pointer through the engine's director or give orders
 * to the server, and those that take time call Game::play() themselves. A step that cannot be done
 * throws BadStep, to which run() adds the line and its number.
 */
#include "app/ScriptedPlay.h"

#include <fmt/ranges.h>

#include <algorithm>
#include <charconv>
#include <cmath>
#include <filesystem>
#include <fstream>
#include <iostream>
#include <iterator>
#include <ostream>
#include <sstream>
#include <vector>

#include "app/StateReport.h"
#include "engine/base/Log.h"
#include "server/Commands.h"
#include "server/machine/ForcedOutcome.h"

namespace app {
namespace {
using engine::Director;
using engine::Point;
using server::Fault;

constexpr double TAP_SECONDS = 3 * Director::TICK;

std::optional<double> readNumber(const std::string& text) {
    double number = 0;
    const char* end = text.data() + text.size();
    const auto [stopped, error] = std::from_chars(text.data(), end, number);
    // The whole text must be used, so "12px" is no number. from_chars() also accepts "inf" and
    // "nan", which must not reach the game as times or positions.
    if (error != std::errc{} || stopped != end || !std::isfinite(number)) return {};
    return number;
}

double number(const std::string& text) {
    if (const auto value = readNumber(text)) return *value;
    throw BadStep("\"" + text + "\" is not a number");
}

double seconds(const std::string& text) {
    const double value = number(text);
    // The upper limit matters because Game::play() and drag() convert seconds to an int number of
    // ticks.
    if (value < 0 || value > 1e6) throw BadStep("seconds must be 0 to 1000000, not " + text);
    return value;
}

Point point(const std::string& x, const std::string& y) {
    return {static_cast<float>(number(x)), static_cast<float>(number(y))};
}

Fault::Kind faultKind(const std::string& word) {
    // The message below repeats these words, so a new kind must be added in both places.
    static const std::map<std::string, Fault::Kind> KINDS{
        {"late", Fault::Kind::Late},       {"lost", Fault::Kind::Lost},
        {"refused", Fault::Kind::Refused}, {"repeated", Fault::Kind::Repeated},
        {"silent", Fault::Kind::Stalled},  {"cut", Fault::Kind::ConnectionLost}};
    const auto found = KINDS.find(word);
    if (found == KINDS.end())
        throw BadStep("unknown fault \"" + word + "\", must be late, lost, refused, repeated, silent or cut");
    return found->second;
}

void checkTarget(const Fault& fault) {
    using enum Fault::Kind;
    if (fault.command.empty()) return;
    if (fault.kind == Stalled || fault.kind == ConnectionLost)
        throw BadStep("this fault affects the whole connection, remove the command " + fault.command);
    // A pushed message is unknown to findCommand(), so late and lost accept any name. With a name
    // that the server does not know, "refused" throws here but "late" does not.
    const bool canBePush = fault.kind == Late || fault.kind == Lost;
    if (!canBePush && !server::findCommand(fault.command))
        throw BadStep("the server has no command " + fault.command);
}
}  // namespace

// The result may refer to `file`, which the caller must therefore keep until the last step is
// read.
std::istream& openSteps(const std::string& path, std::ifstream& file) {
    if (path == "-") return std::cin;
    file.open(path);
    // Opening a directory can succeed on Linux and only reading it fails, hence the separate test.
    if (!file || std::filesystem::is_directory(path)) throw BadStep("cannot read steps from " + path);
    return file;
}

struct ScriptedPlay::Step {
    const char* name;
    std::size_t minWords;  // number of words after the name
    std::size_t maxWords;
    void (ScriptedPlay::*run)(Words);
};

const ScriptedPlay::Step* ScriptedPlay::find(const std::string& name) {
    // The limits cover each form of a step: hold takes 2 words as "@NAME SECONDS" and 3 as "X Y
    // SECONDS".
    static constexpr Step STEPS[] = {
        {"wait", 1, 1, &ScriptedPlay::wait},   {"tap", 1, 2, &ScriptedPlay::tap},
        {"hold", 2, 3, &ScriptedPlay::hold},   {"drag", 5, 5, &ScriptedPlay::drag},
        {"key", 1, 1, &ScriptedPlay::key},     {"force", 1, 50, &ScriptedPlay::force},
        {"fault", 1, 3, &ScriptedPlay::fault}, {"shot", 1, 1, &ScriptedPlay::shot},
        {"state", 0, 0, &ScriptedPlay::state}, {"quit", 0, 0, &ScriptedPlay::quit},
    };
    for (const Step& step : STEPS) {
        if (name == step.name) return &step;
    }
    return nullptr;
}

void ScriptedPlay::run(std::istream& steps, const std::function<void()>& afterEach) {
    int lineNumber = 0;
    // The flags are tested before getline(), so that after "quit" the loop does not wait for
    // another line from standard input.
    for (std::string line; !quit_ && !game_.engine().isQuitting() && std::getline(steps, line);) {
        // Empty lines and comments count too, so the number is that of the line in the script.
        ++lineNumber;
        try {
            step(line);
            // Runs after ignored lines as well. A BadStep thrown by it is reported with the line,
            // too.
            afterEach();
        } catch (const BadStep& error) {
            throw BadStep("step " + std::to_string(lineNumber) + ", \"" + line + "\": " + error.what());
        }
    }
}

void ScriptedPlay::step(const std::string& line) {
    std::istringstream text(line);
    const std::vector<std::string> words(std::istream_iterator<std::string>(text), {});
    if (words.empty() || words[0].starts_with('#')) return;
    const Step* known = find(words[0]);
    if (!known) throw BadStep("unknown step");
    const Words rest = Words(words).subspan(1);
    // The methods index their words without checking the number again, so they depend on this
    // test.
    if (rest.size() < known->minWords || rest.size() > known->maxWords)
        throw BadStep("wrong number of arguments");
    (this->*known->run)(rest);
}

void ScriptedPlay::wait(Words words) {
    game_.play(seconds(words[0]));
}

void ScriptedPlay::tap(Words words) {
    press(findPoint(words), TAP_SECONDS);
}

void ScriptedPlay::hold(Words words) {
    // The last word is the time. What precedes it is a position in either form, as for tap.
    press(findPoint(words.first(words.size() - 1)), seconds(words.back()));
}

void ScriptedPlay::press(Point at, double duration) {
    auto& director = game_.engine().director();
    director.pointerDown(at);
    // At least one tick passes before the release, even for "hold 40 40 0", so that the game runs
    // while the pointer is down. The tick after it lets the game react before the next step.
    game_.play(std::max(duration, Director::TICK));
    director.pointerUp(at);
    game_.play(Director::TICK);
}

void ScriptedPlay::drag(Words words) {
    const Point from = point(words[0], words[1]);
    const Point to = point(words[2], words[3]);
    // Rounds down, but makes at least one move: 2.5 ticks give 2 moves, to the middle and to the
    // end, while 0 seconds give a single move to the end.
    const int moves = std::max(1, static_cast<int>(seconds(words[4]) / Director::TICK));
    auto& director = game_.engine().director();
    director.pointerDown(from);
    for (int i = 1; i <= moves; ++i) {
        game_.play(Director::TICK);
        director.pointerMove(from + (to - from) * (static_cast<float>(i) / static_cast<float>(moves)));
    }
    game_.play(Director::TICK);
    director.pointerUp(to);
    game_.play(Director::TICK);
}

Point ScriptedPlay::findPoint(Words words) const {
    const bool isNamed = words[0].starts_with('@');
    // Refuses both mixed forms: "@spin 5" has a name and two words, "40" has neither.
    if (isNamed == (words.size() == 2)) throw BadStep("a position must be X Y or @NAME");
    if (!isNamed) return point(words[0], words[1]);
    const std::string name = words[0].substr(1);
    if (const auto node = findTappableByName(game_, name))
        return *game_.engine().director().findTapPoint(*node);
    // A node that can be hit but is not tappable gets its own message, as waiting helps there,
    // unlike with a wrong name.
    const auto reachable = game_.engine().director().findHittable();
    if (std::ranges::find(reachable, name, &engine::Node::name) != reachable.end())
        throw BadStep("@" + name + " has just appeared under repeated taps: wait before this step");
    std::string others;
    for (const auto& node : findNamedTappable(game_)) others += " " + node->name();
    throw BadStep("no node named " + name +
                  " accepts taps; nodes that do:" + (others.empty() ? " none" : others));
}

void ScriptedPlay::key(Words words) {
    if (words[0] != "back") throw BadStep("unknown key " + words[0] + ", must be back");
    constexpr int ESCAPE = 27;
    game_.engine().director().keyReleased(engine::Key::Back, ESCAPE);
    game_.play(Director::TICK);
}

void ScriptedPlay::force(Words words) {
    const auto presets = server::presetNames();
    // A single word must be a preset, so that a typing error is answered with the list of names.
    // Several words are left to the server, whose refusal leads to the second message.
    if (words.size() == 1 && std::ranges::find(presets, words[0]) == presets.end()) {
        throw BadStep(
            fmt::format("unknown result {}, must be one of {}", words[0], fmt::join(presets, ", ")));
    }
    if (!game_.application().server().forceNextSpin({words.begin(), words.end()}))
        throw BadStep("needs a valid symbol for each cell of this machine, or a stop for each reel");
}

void ScriptedPlay::fault(Words words) {
    Fault fault;
    fault.kind = faultKind(words[0]);
    for (const auto& word : words.subspan(1)) {
        // A number is the time and another word the command, in either order: "late 5 spin" equals
        // "late spin 5". The last of each kind counts.
        if (readNumber(word)) {
            fault.seconds = seconds(word);
        } else {
            fault.command = word;
        }
    }
    checkTarget(fault);
    game_.application().server().injectFault(fault);
}

void ScriptedPlay::shot(Words words) {
    if (!game_.engine().saveScreenshot(words[0])) throw BadStep("cannot save screenshot " + words[0]);
}

void ScriptedPlay::state(Words) {
    out_ << stateReport(game_).dump() << std::endl;  // flushed, as another program may wait for it
}

void ScriptedPlay::quit(Words) {
    // Only sets the flag that ends the loop in run(). Callers that use step() directly have to ask
    // hasQuit().
    quit_ = true;
}

}  // namespace app
