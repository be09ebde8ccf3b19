#pragma once

#include <string>

// Shares of 15 minutes at a machine during which its music is ducked a little or strongly.
struct DuckingShares {
    double light = 0, strong = 0;
};

DuckingShares measureDucking(const std::string& room);
