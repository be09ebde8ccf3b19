#include "StripTuner.h"

#include <algorithm>
#include <cmath>

#include "server/Random.h"
#include "server/machine/Jackpot.h"
#include "server/machine/MachineRules.h"

namespace {

constexpr int TRIES = 1500;
constexpr std::uint64_t SEED = 11;  // always the same luck, so that only the strips make a difference
constexpr double TOTAL = 0.945;

server::MachineReturn measure(const server::Machine& machine) {
    return server::measureSurely(machine, server::leastStake(machine, machine.lineCounts.back()), SEED);
}

// One more on the same screen would look wrong: two equal neighbours, or two wilds or scatters on a reel.
bool crowds(const server::Machine& machine, const std::vector<int>& strip, std::size_t place, int symbol) {
    const bool isSpecial = symbol == machine.wild || symbol == machine.scatter || symbol == machine.bonus;
    const std::size_t distance = isSpecial ? static_cast<std::size_t>(machine.rows) : 1;
    for (std::size_t step = 1; step <= distance; ++step) {
        if (strip[(place + step) % strip.size()] == symbol) return true;
        if (strip[(place + strip.size() - step) % strip.size()] == symbol) return true;
    }
    return false;
}

}  // namespace

Aim Aim::of(const server::Machine& machine) {
    const server::MachineReturn result = measure(machine);
    const double jackpots = machine.jackpotStarts.empty() ? 0 : server::JACKPOT_RETURN;
    return {.total = TOTAL - jackpots / 2,  // low stakes have no part in them, high ones all of it
            .hits = std::clamp(result.hits, 0.29, 0.38),
            .spinsPerSeries = std::clamp(result.spinsPerSeries, 90.0, 150.0)};
}

double Aim::distance(const server::MachineReturn& result) const {
    const double parts[] = {(result.total() - total) / 0.004, (result.hits - hits) / 0.006,
                            (result.spinsPerSeries - spinsPerSeries) / 10};
    double sum = 0;
    for (const double part : parts) sum += part * part;
    return std::sqrt(sum);
}

void tuneStrips(server::Machine& machine, const Aim& aim) {
    server::Random random(SEED);
    double best = aim.distance(measure(machine));
    for (int attempt = 0; attempt < TRIES && best > 1; ++attempt) {
        auto& strip = machine.strips[static_cast<std::size_t>(random.below(machine.columns))];
        const auto place = static_cast<std::size_t>(random.below(static_cast<int>(strip.size())));
        const int before = strip[place];
        const int after = random.pick(strip);
        if (after == before || std::count(strip.begin(), strip.end(), before) == 1) continue;
        if (crowds(machine, strip, place, after)) continue;
        strip[place] = after;
        const double now = machine.rules->check(machine).empty() ? aim.distance(measure(machine)) : best;
        if (now < best)
            best = now;
        else
            strip[place] = before;
    }
}
