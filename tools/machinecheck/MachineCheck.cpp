// Checks every machine file and measures what the machines give back.

#include <fmt/format.h>

#include <string>

#include "server/machine/Catalogue.h"
#include "server/machine/MachineRules.h"
#include "server/machine/ReturnMeter.h"

namespace {

constexpr int SPINS = 1'000'000;
constexpr double LEAST_RETURN = 0.92, MOST_RETURN = 0.96;

const char* const HEAD = "{:<14} {:>4} {:>5} {:>6} {:>8} {:>7} {:>7} {:>7} {:>6} {:>6} {:>9} {:>9}  {}\n";
const char* const ROW =
    "{:<14} {:>4} {:>5} {:>6} {:>7.2f}% {:>6.1f}% {:>6.1f}% {:>6.1f}% {:>5.1f}% {:>5.1f}% {:>9.0f} {:>9.0f}  "
    "{}\n";

// True when the machine is sound.
bool check(const server::Machine& machine) {
    auto result = server::measureReturn(machine, SPINS, 7);
    std::string fault = server::rulesOfType(machine.type)->check(machine);
    if (fault.empty() && (result.total() < LEAST_RETURN || result.total() > MOST_RETURN))
        fault = "the return must lie between 92 and 96 %";
    fmt::print(fmt::runtime(ROW), machine.name, machine.type,
               fmt::format("{}x{}", machine.columns, machine.rows), machine.lines.size(),
               100 * result.total(), 100 * result.lines, 100 * result.freeSpins, 100 * result.bonusGames,
               100 * result.crop, 100 * result.hits, result.spinsPerSeries, result.spinsPerBonus, fault);
    return fault.empty();
}

}  // namespace

int main(int count, char** arguments) {
    server::Catalogue catalogue(count > 1 ? arguments[1] : ASSETS_ROOT);
    fmt::print(fmt::runtime(HEAD), "room", "type", "grid", "lines", "return", "line", "free", "bonus", "crop",
               "hits", "series 1:", "bonus 1:", "");
    bool sound = true;
    int announced = 0;
    for (const server::Machine& machine : catalogue.machines()) {
        if (machine.playable && !server::rulesOfType(machine.type)) {
            fmt::print("{}: the server has no rules for type {}\n", machine.name, machine.type);
            sound = false;
        } else if (machine.playable) {
            sound = check(machine) && sound;
        } else {
            announced += machine.status < 1;
        }
    }
    for (const std::string& fault : catalogue.faults()) fmt::print("FAULT  {}\n", fault);
    fmt::print("{} more rooms are announced, without a machine file\n", announced);
    return sound && catalogue.faults().empty() ? 0 : 1;
}
