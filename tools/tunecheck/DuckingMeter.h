#pragma once

#include <string>

// Parts of a quarter of an hour at a machine in which its music makes room for something else.
struct DuckingShares {
    double little = 0, far = 0;
};

DuckingShares measureDucking(const std::string& room);
