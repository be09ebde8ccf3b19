#include "tools/machinecheck/StripTuner.h"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>
#include <functional>

#include "server/Random.h"
#include "server/machine/Jackpot.h"
#include "server/machine/MachineRules.h"
#include "tools/machinecheck/ReturnMeter.h"

namespace {

constexpr int MAX_ATTEMPTS = 1500;
constexpr std::uint64_t SEED = 11;  // constant, so that only the strips make a difference

MachineReturn measure(const server::Machine& machine) {
    return measureUntilPrecise(machine, {server::minBet(machine, machine.lineCounts.back())}, SEED);
}

// Whether a symbol would be too close to an equal one: adjacent, or for wilds, scatters and bonus symbols at
// most as many places away as the reel has rows.
bool isTooClose(const server::Machine& machine, const std::vector<int>& strip, std::size_t place,
                int symbol) {
    const bool isSpecial = symbol == machine.wild || symbol == machine.scatter || symbol == machine.bonus;
    const std::size_t distance = isSpecial ? static_cast<std::size_t>(machine.rows) : 1;
    for (std::size_t step = 1; step <= distance; ++step) {
        if (strip[(place + step) % strip.size()] == symbol) return true;
        if (strip[(place + strip.size() - step) % strip.size()] == symbol) return true;
    }
    return false;
}

// Distance from the target in units of the tolerance: 1 or less is close enough.
using Distance = std::function<double(const MachineReturn&)>;

enum class Symbols { Scatters, Others };

// Whether one symbol can replace another. Bonus symbols stay, so that the frequency of bonus games doesn't
// change.
bool canExchange(const server::Machine& machine, Symbols symbols, int before, int after) {
    if (before == after || before == machine.bonus || after == machine.bonus) return false;
    return (before == machine.scatter || after == machine.scatter) == (symbols == Symbols::Scatters);
}

// Replaces random symbols and keeps each change that reduces the distance to the target.
void exchangeSymbols(server::Machine& machine, Symbols symbols, const Distance& distance) {
    server::Random random(SEED);
    double best = distance(measure(machine));
    for (int attempt = 0; attempt < MAX_ATTEMPTS && best > 1; ++attempt) {
        if (attempt % 100 == 0)
            fmt::print(stderr, "exchanging {}: attempt {} of at most {}\n",
                       symbols == Symbols::Scatters ? "scatters" : "other symbols", attempt, MAX_ATTEMPTS);
        auto& strip = machine.strips[static_cast<std::size_t>(random.below(machine.columns))];
        const auto place = static_cast<std::size_t>(random.below(static_cast<int>(strip.size())));
        const int before = strip[place];
        const int after = random.pick(strip);
        if (!canExchange(machine, symbols, before, after) || isTooClose(machine, strip, place, after))
            continue;
        if (std::count(strip.begin(), strip.end(), before) == 1) continue;
        strip[place] = after;
        const double now = machine.rules->check(machine).empty() ? distance(measure(machine)) : best;
        if (now < best)
            best = now;
        else
            strip[place] = before;
    }
}

}  // namespace

TuningTarget TuningTarget::of(const server::Machine& machine) {
    const double jackpots = machine.jackpotStarts.empty() ? 0 : server::JACKPOT_RTP;
    TuningTarget target;
    target.total -= jackpots / 2;  // average: low bets win no jackpots, high ones win all
    target.hits = std::clamp(measure(machine).hits, 0.29, 0.38);
    return target;
}

void tuneStrips(server::Machine& machine, const TuningTarget& target) {
    exchangeSymbols(machine, Symbols::Scatters, [&](const MachineReturn& result) {
        return std::abs(result.spinsPerSeries - target.spinsPerSeries) / 5;
    });
    exchangeSymbols(machine, Symbols::Others, [&](const MachineReturn& result) {
        return std::hypot((result.total() - target.total) / 0.002, (result.hits - target.hits) / 0.006);
    });
}
