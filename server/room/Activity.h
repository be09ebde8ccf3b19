#pragma once

#include <optional>

#include "server/machine/Catalogue.h"

namespace server {

// For two hours now and then one machine is open to everybody.
struct Activity {
    const Machine* machine;
    double endsAt;
};

// The activity that runs at this time.
std::optional<Activity> activityAt(double now, const Catalogue& catalogue);

}  // namespace server
