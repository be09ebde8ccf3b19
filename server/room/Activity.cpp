/*
 * Works out from the clock and the catalogue which machine is open to all, so no state has to be
 * kept.
 */
#include "server/room/Activity.h"

#include <cmath>

namespace server {

namespace {

constexpr double INTERVAL_SECONDS = 8 * 3600, DURATION_SECONDS = 2 * 3600;

}  // namespace

std::optional<Activity> activityAt(double now, const Catalogue& catalogue) {
    std::vector<const Machine*> machines;
    for (const Machine& machine : catalogue.machines())
        if (machine.status >= 1 && machine.isPlayable && machine.unlockLevel > 0)
            machines.push_back(&machine);
    // At now = 90000 the turn is 3 and the end 93600; of five machines, index 3 is chosen.
    const double turn = std::floor(now / INTERVAL_SECONDS);
    const double endsAt = turn * INTERVAL_SECONDS + DURATION_SECONDS;
    // Also guards the next line, whose cast and modulo need a turn of at least 0 and a list with
    // entries.
    if (machines.empty() || now < 0 || now >= endsAt) return std::nullopt;
    return Activity{machines[static_cast<std::size_t>(turn) % machines.size()], endsAt};
}

}  // namespace server
