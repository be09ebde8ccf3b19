#pragma once

#include <optional>

#include "server/machine/Catalogue.h"

namespace server {

// An event that opens one machine to all players. It lasts two hours and comes every eight hours.
struct Activity {
    const Machine* machine;
    double endsAt;
};

// Returns the activity at this time, if there is one.
std::optional<Activity> activityAt(double now, const Catalogue& catalogue);

}  // namespace server
