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
    bool locks = false;     // machines open with the player's level, as for everybody
    bool testMenu = false;  // the developer menu opens first
    bool drawing = true;    // not on the command line: off for runs that nobody looks at
    bool live = false;      // not on the command line: headless, but with sound, and as time goes
    int hertz = 60;         // not on the command line: see engine::EngineOptions
    int lateness = 0;       // not on the command line: the same
    std::string overlay;    // not on the command line: a folder whose files stand before the game's own
    bool bare = false;      // not on the command line: without any rendered picture or sound
    std::string steps;      // file with the steps of a play, "-" = standard input, "" = a person plays
};

struct BadOption : std::runtime_error {
    using runtime_error::runtime_error;
};

// "list" in place of a name: what there is to choose from, a line each. Nothing is played then.
struct NamesWanted : BadOption {
    using BadOption::BadOption;
};

// The options that a program knows: switches, and those with a value behind them.
template <class Wanted>
struct OptionTable {
    std::map<std::string, bool Wanted::*> switches;
    std::map<std::string, std::function<void(Wanted&, const std::string& value)>> values;

    // Throws BadOption with a text for the person.
    Wanted read(const std::vector<std::string>& words) const {
        Wanted wanted;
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
T readWholeNumber(const std::string& text) {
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
std::string roomNamed(const std::string& name);
// The same for an edition with themed worlds.
std::string editionNamed(const std::string& name);
// For a run that nobody looks at: headless, and nothing is drawn.
Options unseen(const std::string& room);
// Where saved data lives when no folder is given.
std::string userDataFolder();

}  // namespace app
