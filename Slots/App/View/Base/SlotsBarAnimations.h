#pragma once

#include "Common/Prelude.h"

namespace slots {

class SlotsBaseGameView;

// The bars of the machine screen leave over its edges for a show, and come back. At rest they stand at height
// 0.

constexpr float TOP_BAR_HIDDEN_Y = 50, BOTTOM_BAR_HIDDEN_Y = -250;

void hideBars(SlotsBaseGameView& gameView, float bottomBarY = BOTTOM_BAR_HIDDEN_Y);
void slideBarsOut(SlotsBaseGameView& gameView, double seconds, float topBarY = TOP_BAR_HIDDEN_Y);
void slideBarsIn(SlotsBaseGameView& gameView, double seconds, Ease topBarEase = {}, Ease bottomBarEase = {});

}  // namespace slots
