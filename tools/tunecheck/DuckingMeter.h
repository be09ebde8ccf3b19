#pragma once

#include <string>

// Shares of 15 minutes at a machine during which its music is ducked a little or strongly.
struct DuckingShares {
    double little = 0, far = 0;
};

DuckingShares measureDucking(const std::string& room);
