#include <algorithm>
#include <cstdio>
#include <string>
#include <vector>

#include "app/Options.h"
#include "app/Soak.h"

namespace {
constexpr const char* USAGE = R"(usage: soak [OPTION]...
  plays by tapping at random; fails if the game gets stuck, logs errors or shows a wrong balance
  --room NAME|all    machine to play; all machines by default
  --edition NAME     plays in an edition with themed worlds
  --tournament       plays a tournament at each machine
  --locks            keeps machines locked until the player unlocks them
  --spins N          number of spins at each machine
  --seed N           random seed
  --faults           injects faults of the connection and the server
)";

const app::OptionTable<app::SoakOptions> OPTION_TABLE{
    USAGE,
    {{"--faults", &app::SoakOptions::faults},
     {"--locks", &app::SoakOptions::hasLocks},
     {"--tournament", &app::SoakOptions::tournament}},
    {{"--room", [](auto& options, const auto& value) { options.room = value; }},
     {"--edition", [](auto& options, const auto& value) { options.edition = app::requireEdition(value); }},
     {"--spins", [](auto& options, const auto& value) { options.spins = app::readInteger<int>(value); }},
     {"--seed",
      [](auto& options, const auto& value) { options.seed = app::readInteger<std::uint64_t>(value); }}}};

app::SoakOptions readSoakOptions(const std::vector<std::string>& words) {
    const app::SoakOptions options = OPTION_TABLE.read(words);
    if (options.tournament && !options.edition.empty())
        throw app::BadOption(
            "--tournament cannot be combined with --edition: themed worlds have no tournaments");
    if (options.room == "all") return options;
    if (options.hasLocks && !options.tournament)
        throw app::BadOption("--locks cannot be combined with --room NAME: it starts in the lobby");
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
        return result.isClean() ? 0 : 1;
    } catch (const app::BadOption& option) {
        return app::reportOption(option);
    }
}
