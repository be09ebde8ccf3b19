#pragma once

#include <string>

// Parts of a quarter of an hour at a machine in which its music makes room for something else.
struct StepsBack {
    double little = 0, far = 0;
};

StepsBack listen(const std::string& room);
