#include "app/Options.h"

#include <algorithm>
#include <cstdlib>

#include "app/GameFolders.h"
#include "host/platform/Languages.h"
#include "server/machine/Catalogue.h"

namespace app {
namespace {
std::string joined(const std::vector<std::string>& names, const char* between) {
    std::string list;
    for (const auto& each : names) list += (list.empty() ? "" : between) + each;
    return list;
}

std::string oneOf(const std::string& value, const std::vector<std::string>& known) {
    if (std::ranges::count(known, value) > 0) return value;
    if (value == "list") throw NamesWanted(joined(known, "\n"));
    throw BadOption("\"" + value + "\" is none of " + joined(known, ", "));
}

// WIDTHxHEIGHT in points.
engine::Size readSize(const std::string& text) {
    constexpr int LEAST = 100;
    constexpr int MOST = 8192;
    const std::size_t middle = text.find('x');
    if (middle == std::string::npos) throw BadOption("\"" + text + "\" is no size like 1136x640");
    const int width = readWholeNumber<int>(text.substr(0, middle));
    const int height = readWholeNumber<int>(text.substr(middle + 1));
    if (std::min(width, height) < LEAST || std::max(width, height) > MOST) {
        throw BadOption("a window of " + text + " is too small or too large");
    }
    return {static_cast<float>(width), static_cast<float>(height)};
}

const OptionTable<Options> KNOWN{
    {{"--headless", &Options::headless}, {"--developer", &Options::testMenu}, {"--locks", &Options::locks}},
    {
        {"--edition", [](Options& o, const auto& value) { o.edition = editionNamed(value); }},
        {"--room", [](Options& o, const auto& value) { o.room = roomNamed(value); }},
        {"--size", [](Options& o, const auto& value) { o.window = readSize(value); }},
        {"--seed", [](Options& o, const auto& value) { o.seed = readWholeNumber<std::uint64_t>(value); }},
        {"--data",
         [](Options& o, const auto& value) {
             if (value.empty() || value.starts_with('-')) throw BadOption("--data needs a folder");
             o.dataFolder = value;
         }},
        {"--lang",
         [](Options& o, const auto& value) {
             std::vector<std::string> codes(host::LANGUAGES.size());
             std::ranges::transform(host::LANGUAGES, codes.begin(), &host::Language::code);
             o.language = oneOf(value, codes);
         }},
        {"--steps", [](Options& o, const auto& value) { o.steps = value; }},
    }};

// Read once: with all machine files that takes a while, and tests ask a dozen times before they begin.
const server::Catalogue& catalogue() {
    static const server::Catalogue only(gameFolders().assets);
    return only;
}

std::vector<std::string> roomsWhere(const std::function<bool(const server::Machine&)>& fits) {
    std::vector<std::string> names;
    for (const auto& machine : catalogue().machines())
        if (fits(machine)) names.push_back(machine.name);
    return names;
}

// It may be there, and its entry or the whole file fail.
void tellFaultOf(const std::string& what) {
    for (const std::string& fault : catalogue().faults())
        if (fault.starts_with(what + ": ")) throw BadOption(fault);
}
}  // namespace

std::string editionNamed(const std::string& name) {
    tellFaultOf("worlds");
    return oneOf(name, catalogue().editions());
}

std::vector<std::string> openRooms() {
    return roomsWhere(
        [](const server::Machine& machine) { return machine.status >= 1 && !machine.isTournamentRoom(); });
}

std::vector<std::string> tournamentRooms() {
    return roomsWhere([](const server::Machine& machine) { return machine.status >= 1; });
}

std::string roomNamed(const std::string& name) {
    const auto rooms = openRooms();
    if (std::ranges::count(rooms, name) > 0) return name;
    tellFaultOf(name);
    tellFaultOf("catalogue");
    return oneOf(name, rooms);
}

Options readOptions(const std::vector<std::string>& words) {
    return KNOWN.read(words);
}

Options unseen(const std::string& room) {
    Options options;
    options.room = room;
    options.headless = true;
    options.drawing = false;
    return options;
}

std::string userDataFolder() {
    if (const char* data = std::getenv("XDG_DATA_HOME"); data && *data) return std::string(data) + "/slots";
    if (const char* home = std::getenv("HOME"); home && *home)
        return std::string(home) + "/.local/share/slots";
    return "slots-data";
}

}  // namespace app
