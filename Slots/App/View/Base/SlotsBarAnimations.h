#pragma once

#include "Common/Prelude.h"

namespace slots {

class SlotsBaseGameView;

// The bars of the machine screen leave over its edges for a show, and come back. At rest they stand at height
// 0.

constexpr float TOP_BAR_LEAVES = 50, BOTTOM_BAR_LEAVES = -250;

void placeBarsAway(SlotsBaseGameView& gameView, float bottomBarLeaves = BOTTOM_BAR_LEAVES);
void sendBarsAway(SlotsBaseGameView& gameView, double seconds, float topBarLeaves = TOP_BAR_LEAVES);
void bringBarsBack(SlotsBaseGameView& gameView, double seconds, Ease topBarEase = {},
                   Ease bottomBarEase = {});

}  // namespace slots
