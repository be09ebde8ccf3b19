// Checks every machine file and measures what the machines give back.

#include <fmt/format.h>

#include <string>

#include "server/machine/Catalogue.h"
#include "server/machine/ReturnMeter.h"

namespace {

constexpr int SPINS = 1'000'000;
const char* const HEAD = "{:<14} {:>4} {:>5} {:>8} {:>7} {:>7} {:>7} {:>6} {:>8} {:>6} {:>9} {:>9}  {}\n";
const char* const ROW =
    "{:<14} {:>4} {:>5} {:>7.2f}% {:>6.1f}% {:>6.1f}% {:>6.1f}% {:>5.1f}% {:>7.1f}% {:>5.1f}% {:>9.0f} "
    "{:>9.0f}  "
    "{}\n";

// True when the machine gives back what it should.
bool check(const server::Machine& machine) {
    const auto result = server::measureReturn(machine, SPINS, 7);
    const std::string fault = server::checkReturn(result);
    fmt::print(fmt::runtime(ROW), machine.name, machine.type,
               fmt::format("{}x{}", machine.columns, machine.rows), 100 * result.total(), 100 * result.lines,
               100 * result.freeSpins, 100 * result.bonusGames, 100 * result.prizes, 100 * result.jackpots,
               100 * result.hits, result.spinsPerSeries, result.spinsPerBonus, fault);
    return fault.empty();
}

}  // namespace

int main(int count, char** arguments) {
    server::Catalogue catalogue(count > 1 ? arguments[1] : ASSETS_ROOT);
    fmt::print(fmt::runtime(HEAD), "room", "type", "grid", "return", "lines", "free", "bonus", "prize",
               "jackpot", "hits", "series 1:", "bonus 1:", "");
    bool sound = true;
    int announced = 0;
    for (const server::Machine& machine : catalogue.machines()) {
        if (machine.playable)
            sound = check(machine) && sound;
        else
            announced += machine.status < 1;
    }
    for (const std::string& fault : catalogue.faults()) fmt::print("FAULT  {}\n", fault);
    fmt::print("{} more rooms are announced, without a machine file\n", announced);
    return sound && catalogue.faults().empty() ? 0 : 1;
}
