#pragma once

#include "Common/Prelude.h"

namespace slots {

class SlotsSpinItemsWidget;

// A plate with a sum, shown over the reels for a moment.
struct HoveringPlate {
    Size size;
    float rays = 1;  // so much higher is it with them
};

struct PlatePlace {
    Point position;  // in the reels' window
    float scale;
};

// Over free symbols, as near to the middle as it can, and smaller than wanted if it must; where none are
// free, or no line tells which symbols have won, above the field that the sum will land in: the buttons
// beside that stay free.
PlatePlace freePlaceOn(const SlotsSpinItemsWidget& reels, const HoveringPlate& plate, float scale,
                       Rect fieldInWorld);

}  // namespace slots
