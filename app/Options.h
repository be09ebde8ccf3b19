#pragma once

#include <charconv>
#include <cstdint>
#include <functional>
#include <map>
#include <optional>
#include <stdexcept>
#include <string>
#include <vector>

#include "engine/base/Geometry.h"

namespace app {

// What a person asks for on the command line.
struct Options {
    std::string edition;  // with themed worlds; "" = machines in a lobby
    std::string room;
    engine::Size window{1136, 640};
    std::optional<std::uint64_t> seed;
    std::optional<std::string> dataFolder;
    std::string language;
    bool headless = false;
    bool hasLocks = false;      // machines open with the player's level, as for everybody
    bool testMenu = false;      // the developer menu opens first
    bool hasRenderer = true;    // not on the command line: off for runs that nobody looks at
    bool realTime = false;      // not on the command line: headless, but with sound, and as time goes
    int hertz = 60;             // not on the command line: see engine::EngineOptions
    int pageDelayTicks = 0;     // not on the command line: the same
    std::string overlayFolder;  // not on the command line: a folder whose files stand before the game's own
    bool withoutRendered = false;  // not on the command line: without any rendered picture or sound
    std::string steps;             // file with the steps of a play, "-" = standard input, "" = a person plays
};

struct BadOption : std::runtime_error {
    using runtime_error::runtime_error;
};

// "list" in place of a name: what there is to choose from, a line each. Nothing is played then.
struct ListRequested : BadOption {
    using BadOption::BadOption;
};

// The options that a program knows: switches, and those with a value behind them.
template <class ProgramOptions>
struct OptionTable {
    std::map<std::string, bool ProgramOptions::*> switches;
    std::map<std::string, std::function<void(ProgramOptions&, const std::string& value)>> values;

    // Throws BadOption with a text for the person.
    ProgramOptions read(const std::vector<std::string>& words) const {
        ProgramOptions wanted;
        for (auto word = words.begin(); word != words.end(); ++word) {
            if (const auto known = switches.find(*word); known != switches.end()) {
                wanted.*known->second = true;
                continue;
            }
            const auto known = values.find(*word);
            if (known == values.end()) throw BadOption("unknown option \"" + *word + "\"");
            if (++word == words.end()) throw BadOption(known->first + " needs a value");
            known->second(wanted, *word);
        }
        return wanted;
    }
};
Options readOptions(const std::vector<std::string>& words);
// Throws BadOption when the text is anything else.
template <class T>
T readInteger(const std::string& text) {
    T number{};
    const char* end = text.data() + text.size();
    const auto [stopped, error] = std::from_chars(text.data(), end, number);
    if (error != std::errc{} || stopped != end) throw BadOption("\"" + text + "\" is not a whole number");
    return number;
}
// The machines that can be played.
std::vector<std::string> openRooms();
// Where tournaments are held.
std::vector<std::string> tournamentRooms();
// The same name, if there is such a machine to play; else throws BadOption.
std::string requireRoom(const std::string& name);
// The same for an edition with themed worlds.
std::string requireEdition(const std::string& name);
// For a run that nobody looks at: headless, and nothing is drawn.
Options headlessOptions(const std::string& room);
// Where saved data lives when no folder is given.
std::string userDataFolder();

}  // namespace app
