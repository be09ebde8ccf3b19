#pragma once

#include "Common/Prelude.h"

namespace slots {

class SlotsBaseGameView;

// Functions that move the bars of the machine screen over its edges and back. At rest, a bar has y = 0.

constexpr float TOP_BAR_HIDDEN_Y = 50, BOTTOM_BAR_HIDDEN_Y = -250;

void hideBars(SlotsBaseGameView& gameView, float bottomBarY = BOTTOM_BAR_HIDDEN_Y);
void slideBarsOut(SlotsBaseGameView& gameView, double seconds, float topBarY = TOP_BAR_HIDDEN_Y);
void slideBarsIn(SlotsBaseGameView& gameView, double seconds, Ease topBarEase = {}, Ease bottomBarEase = {});

}  // namespace slots
