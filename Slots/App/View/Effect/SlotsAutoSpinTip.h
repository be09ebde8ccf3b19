#pragma once

namespace slots {

class SlotsBaseGameView;

// Tells a new player once that holding the spin button starts auto spin.
namespace SlotsAutoSpinTip {
void show(SlotsBaseGameView& view);
}

}  // namespace slots
