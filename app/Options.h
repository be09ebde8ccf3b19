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

namespace server {
class Catalogue;
}

namespace app {

// Options of the command line. Some can only be set by code, for tests and tools.
struct Options {
    std::string edition;  // with themed worlds; "" = machines in a lobby
    std::string room;
    engine::Size window{1136, 640};
    std::optional<std::uint64_t> seed;
    std::optional<std::string> dataFolder;
    std::string language;
    bool headless = false;
    bool hasLocks = false;            // machines stay locked until the player unlocks them
    bool opensDeveloperMenu = false;  // opens the developer menu first
    // Tests and tools set the fields from hasRenderer to withoutRendered.
    bool hasRenderer = true;       // false for runs that draw nothing
    bool realTime = false;         // headless, but with sound and in real time
    int hertz = 60;                // see engine::EngineOptions
    int pageDelayTicks = 0;        // see engine::EngineOptions
    std::string overlayFolder;     // files in this folder replace those of the game
    bool withoutRendered = false;  // runs without rendered pictures and sounds
    std::string steps;             // file with scripted steps; "-" = standard input, "" = no script
};

struct BadOption : std::runtime_error {
    using runtime_error::runtime_error;
};

// Requested by --help or by the value "list". The message is the text to print.
struct TextRequested : BadOption {
    using BadOption::BadOption;
};

constexpr int USAGE_ERROR = 2;  // exit code after a wrong option or step

// Prints the requested text or the error, and returns the exit code of the program.
int reportOption(const BadOption& option);

// The options that a program accepts: switches, and options followed by a value.
template <class ProgramOptions>
struct OptionTable {
    const char* usage;  // printed by --help
    std::map<std::string, bool ProgramOptions::*> switches;
    std::map<std::string, std::function<void(ProgramOptions&, const std::string& value)>> values;

    // Throws BadOption with a message for the user.
    ProgramOptions read(const std::vector<std::string>& words) const {
        ProgramOptions wanted;
        for (auto word = words.begin(); word != words.end(); ++word) {
            if (*word == "--help" || *word == "-h") throw TextRequested(usage);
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
// Returns the catalogue of all machines. The first call loads it, which takes a while.
const server::Catalogue& catalogue();
// Throws BadOption if the text is not a whole number.
template <class T>
T readInteger(const std::string& text) {
    T number{};
    const char* end = text.data() + text.size();
    const auto [stopped, error] = std::from_chars(text.data(), end, number);
    if (error != std::errc{} || stopped != end) throw BadOption("\"" + text + "\" is not a whole number");
    return number;
}
// Returns the names of all machines that the catalogue opens, also of those with an invalid machine file.
std::vector<std::string> openRooms();
// Returns the names of all rooms that have tournaments.
std::vector<std::string> tournamentRooms();
// Returns the name if it is one of openRooms(), otherwise throws BadOption.
std::string requireRoom(const std::string& name);
// Returns the name if it is an edition with themed worlds, otherwise throws BadOption.
std::string requireEdition(const std::string& name);
// Returns options for a run without window and drawing.
Options headlessOptions(const std::string& room);
// Returns the folder in which the player's game is saved by default.
std::string userDataFolder();

}  // namespace app
