/*
 * Reads the command line into Options and checks names against the catalogue of machines.
 * readOptions() passes the words to a table, whose handlers convert each value and throw BadOption
 * if it is wrong. Requested text, such as a list of names, takes the same way as an exception,
 * until reportOption() prints it and picks the exit code. The catalogue is loaded when something
 * first asks for it, so --size, for example, is read without it.
 */
#include "app/Options.h"

#include <algorithm>
#include <cstdio>
#include <cstdlib>

#include "app/GameFolders.h"
#include "host/platform/Languages.h"
#include "server/machine/Catalogue.h"

namespace app {
namespace {
// ./play also prints this text, and checks options by it before it builds the game.
constexpr const char* USAGE = R"(usage: slots [OPTION]...
  --room NAME      opens a machine instead of the lobby; "list" shows all names
  --headless       plays the steps of --steps without a display
  --developer      opens the developer menu with a test scene for each part of the game
  --edition NAME   plays the edition with themed worlds; "list" shows all names
  --size WxH       size of the window, in points
  --lang CODE      language of all texts; "list" shows all codes
  --locks          refuses a machine named by --room that the player has not unlocked
  --seed N         another random seed for headless plays, which are always the same otherwise
  --data FOLDER    folder of the saved game
  --steps FILE     plays a script, from standard input if FILE is "-"; a line is one of these steps:
                   wait, tap, hold, drag, key, force, fault, shot, state, quit
)";

std::string join(const std::vector<std::string>& names, const char* between) {
    std::string list;
    for (const auto& each : names) list += (list.empty() ? "" : between) + each;
    return list;
}

// The comparison comes first, so "list" prints the choices only if none of them has that name.
std::string requireOneOf(const std::string& value, const std::vector<std::string>& known) {
    if (std::ranges::count(known, value) > 0) return value;
    if (value == "list") throw TextRequested(join(known, "\n") + "\n");
    throw BadOption("unknown value \"" + value + "\", must be one of " + join(known, ", "));
}

// Reads a size of the form WIDTHxHEIGHT, in points.
engine::Size readSize(const std::string& text) {
    constexpr int MIN_SIDE = 100;
    constexpr int MAX_SIDE = 8192;
    // Splits at the first x. In "800x600x2" the second part is "600x2", which readInteger()
    // rejects.
    const std::size_t middle = text.find('x');
    if (middle == std::string::npos) throw BadOption("\"" + text + "\" is not a size like 1136x640");
    const int width = readInteger<int>(text.substr(0, middle));
    const int height = readInteger<int>(text.substr(middle + 1));
    // Testing the smaller side against the minimum and the larger against the maximum covers both
    // sides: 90x640 fails, 8192x100 passes.
    if (std::min(width, height) < MIN_SIDE || std::max(width, height) > MAX_SIDE) {
        throw BadOption("window size " + text + ": each side must be " + std::to_string(MIN_SIDE) + " to " +
                        std::to_string(MAX_SIDE));
    }
    return {static_cast<float>(width), static_cast<float>(height)};
}

// Handlers run in the order of the words and simply assign, so the last value of a repeated option
// counts.
const OptionTable<Options> OPTION_TABLE{
    USAGE,
    {{"--headless", &Options::headless},
     {"--developer", &Options::opensDeveloperMenu},
     {"--locks", &Options::hasLocks}},
    {
        {"--edition", [](Options& o, const auto& value) { o.edition = requireEdition(value); }},
        {"--room", [](Options& o, const auto& value) { o.room = requireRoom(value); }},
        {"--size", [](Options& o, const auto& value) { o.window = readSize(value); }},
        {"--seed", [](Options& o, const auto& value) { o.seed = readInteger<std::uint64_t>(value); }},
        {"--data",
         [](Options& o, const auto& value) {
             // Without this check, "--data --headless" would take the second option as the name of
             // the folder.
             if (value.empty() || value.starts_with('-')) throw BadOption("--data needs a folder");
             o.dataFolder = value;
         }},
        {"--lang",
         [](Options& o, const auto& value) {
             // The vector needs its full size beforehand, as transform() overwrites elements and
             // adds none.
             std::vector<std::string> codes(host::LANGUAGES.size());
             std::ranges::transform(host::LANGUAGES, codes.begin(), &host::Language::code);
             o.language = requireOneOf(value, codes);
         }},
        {"--steps", [](Options& o, const auto& value) { o.steps = value; }},
    }};

std::vector<std::string> findRooms(const std::function<bool(const server::Machine&)>& fits) {
    std::vector<std::string> names;
    for (const auto& machine : catalogue().machines())
        if (fits(machine)) names.push_back(machine.name);
    return names;
}

// Throws the error that the catalogue has found in `what`: a machine, "Worlds" or "catalogue".
void throwIfInvalid(const std::string& what) {
    // The colon keeps a name from matching a longer one: "gold" fits "gold: ..." and "gold.json:
    // ...", but not "golden: ...". Returns normally if no error fits.
    for (const std::string& fault : catalogue().errors())
        if (fault.starts_with(what + ": ") || fault.starts_with(what + ".json: ")) throw BadOption(fault);
}
}  // namespace

const server::Catalogue& catalogue() {
    static const server::Catalogue instance(gameFolders().assets);
    return instance;
}

int reportOption(const BadOption& option) {
    // TextRequested is also a BadOption, so callers can catch both at once and the difference is
    // made here. Requested text is a success and goes to standard output, errors go to standard
    // error.
    if (dynamic_cast<const TextRequested*>(&option)) {
        std::fputs(option.what(), stdout);
        return 0;
    }
    std::fprintf(stderr, "%s\n--help lists the options\n", option.what());
    return USAGE_ERROR;
}

std::string requireEdition(const std::string& name) {
    // A fault in the worlds is thrown first, as it can explain why an edition is missing from the
    // list.
    throwIfInvalid("Worlds");
    return requireOneOf(name, catalogue().editions());
}

std::vector<std::string> openRooms() {
    return findRooms(
        [](const server::Machine& machine) { return machine.status >= 1 && !machine.isTournamentRoom(); });
}

std::vector<std::string> tournamentRooms() {
    // Unlike openRooms(), keeps the machines for which isTournamentRoom() holds.
    return findRooms([](const server::Machine& machine) { return machine.status >= 1; });
}

// An open room is accepted at once, whatever errors the catalogue has. Otherwise a fault of that
// machine, then one of the catalogue itself, takes precedence over the message about an unknown
// value. The word "list" passes through the same checks before the names are printed.
std::string requireRoom(const std::string& name) {
    const auto rooms = openRooms();
    if (std::ranges::count(rooms, name) > 0) return name;
    throwIfInvalid(name);
    throwIfInvalid("catalogue");
    return requireOneOf(name, rooms);
}

Options readOptions(const std::vector<std::string>& words) {
    return OPTION_TABLE.read(words);
}

Options headlessOptions(const std::string& room) {
    Options options;
    options.room = room;
    options.headless = true;
    options.hasRenderer = false;
    return options;
}

std::string userDataFolder() {
    // A variable that is set but empty counts as missing, otherwise the folder would become
    // "/slots".
    if (const char* data = std::getenv("XDG_DATA_HOME"); data && *data) return std::string(data) + "/slots";
    if (const char* home = std::getenv("HOME"); home && *home)
        return std::string(home) + "/.local/share/slots";
    // Without either variable, the folder is relative to the working directory.
    return "slots-data";
}

}  // namespace app
