#pragma once

#include "Common/Prelude.h"

namespace slots {

class SlotsBaseGameView;

// Shows new players that holding the spin button starts auto spin.
namespace SlotsAutoSpinTip {
void show(SlotsBaseGameView& view);
// Removes a tip, also one that a machine shows instead: it can be read for a while, is stored as seen, and
// slides out.
void onTipRemove(Node& tip);
}  // namespace SlotsAutoSpinTip

}  // namespace slots
