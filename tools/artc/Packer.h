#pragma once

#include <vector>

#include "tools/artc/Painter.h"

namespace artc {

struct Position {
    int x = 0, y = 0;
};

struct AtlasPage {
    Surface surface;
    std::vector<Position> positions;  // one for each picture, in the order given
};

// Puts pictures close together on the smallest page that holds them.
AtlasPage pack(const std::vector<TrimmedPicture>& pictures);

}  // namespace artc
