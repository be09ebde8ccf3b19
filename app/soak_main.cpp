#include <algorithm>
#include <cstdio>
#include <string>
#include <vector>

#include "app/Options.h"
#include "app/Soak.h"

namespace {
constexpr const char* USAGE =
    "soak [--edition NAME] [--room NAME|all] [--spins N] [--seed N] [--faults] [--tournament] [--locks]\n";

app::SoakOptions readSoakOptions(const std::vector<std::string>& words) {
    app::SoakOptions options;
    for (std::size_t i = 0; i < words.size(); ++i) {
        if (words[i] == "--faults") {
            options.faults = true;
            continue;
        }
        if (words[i] == "--locks") {
            options.locks = true;
            continue;
        }
        if (words[i] == "--tournament") {
            options.tournament = true;
            continue;
        }
        if (i + 1 == words.size())
            throw app::BadOption("unknown option, or one without its value: " + words[i]);
        const std::string& value = words[i + 1];
        if (words[i] == "--room") {
            options.room = value;
        } else if (words[i] == "--edition") {
            options.edition = app::editionNamed(value);
        } else if (words[i] == "--spins") {
            options.spins = app::readWholeNumber<int>(value);
        } else if (words[i] == "--seed") {
            options.seed = app::readWholeNumber<std::uint64_t>(value);
        } else {
            throw app::BadOption("unknown option \"" + words[i] + "\"");
        }
        ++i;
    }
    if (options.tournament && !options.edition.empty()) throw app::BadOption("worlds have no tournaments");
    if (options.room == "all") return options;
    if (options.locks && !options.tournament)
        throw app::BadOption("with --locks it begins in the lobby, not in a room");
    const auto rooms = options.tournament ? app::tournamentRooms() : app::openRooms();
    if (std::ranges::count(rooms, options.room) == 0) throw app::BadOption("no such room: " + options.room);
    return options;
}
}  // namespace

int main(int count, char** arguments) {
    try {
        const app::SoakResult result = app::soak(readSoakOptions({arguments + 1, arguments + count}));
        std::printf("rooms %d spins %d errors %d stuck %d mismatches %d unplayed %d\n", result.rooms,
                    result.spins, result.errors, result.stuck, result.mismatches, result.unplayed);
        return result.clean() ? 0 : 1;
    } catch (const app::BadOption& error) {
        std::fprintf(stderr, "%s\n%s", error.what(), USAGE);
        return 2;
    }
}
