#pragma once

#include <vector>

#include "tools/artc/Painter.h"

namespace artc {

struct Place {
    int x = 0, y = 0;
};

struct Page {
    Surface surface;
    std::vector<Place> places;  // one for each picture, in the order given
};

// Puts pictures close together on the smallest page that holds them.
Page pack(const std::vector<Trimmed>& pictures);

}  // namespace artc
