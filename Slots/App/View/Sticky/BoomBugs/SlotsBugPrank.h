#pragma once

#include "Common/Prelude.h"

namespace slots {

class SlotsSpinItemsWidget;

// What a ladybird leaves behind after her lap round the reels: something that wanders over the symbols,
// lingers where nothing will come of it, and goes off in the cell that she then leaps out of. Each number is
// another trick. For the layer that she flies on; it goes when it is over.
Ref<Node> createBugPrank(SlotsSpinItemsWidget& reels, Cell target, int number);

// Seconds after she has set out; her pictures (art/recipes/boombugs) keep to them, too.
inline constexpr double PRANK_BEGINS = 1.4;
inline constexpr double PRANK_GOES_OFF = 3.7;

}  // namespace slots
