#pragma once

#include <vector>

#include "tools/artc/Painter.h"

namespace artc {

struct Position {
    int x = 0, y = 0;
};

struct AtlasPage {
    Surface surface;
    std::vector<Position> positions;  // by index of the picture
};

// Packs pictures into the smallest page that it can find for them.
AtlasPage pack(const std::vector<TrimmedPicture>& pictures);

}  // namespace artc
