#pragma once

#include "Common/Prelude.h"

namespace slots {

class SlotsBaseGameView;

// Tells a new player once that holding the spin button starts auto spin.
namespace SlotsAutoSpinTip {
void show(SlotsBaseGameView& view);
// Of whatever a machine tells in its place: it can be read for a while, counts as seen and slides out.
void onTipRemove(Node& tip);
}  // namespace SlotsAutoSpinTip

}  // namespace slots
