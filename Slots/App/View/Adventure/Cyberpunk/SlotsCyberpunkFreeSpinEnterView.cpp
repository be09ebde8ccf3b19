#include "Slots/App/View/Adventure/Cyberpunk/SlotsCyberpunkFreeSpinEnterView.h"

namespace slots {
namespace {

// Returns a dragon's way onto the page, from a layout that places it 1000 points beside its final position.
// `side` is +1 from above, -1 from below.
Ref<Action> enterFrom(float side) {
    return act::sequence({act::delay(0.1), act::moveBy(0, {side * 1000, side * 1000}),
                          act::moveBy(0.3, {0, side * -1050}), act::moveBy(0.08, {0, side * 60}),
                          act::moveBy(0.02, {0, side * -10})});
}

}  // namespace

void SlotsCyberpunkFreeSpinEnterView::showDuel(Node& red, Node& blue, Node&) {
    red.run(enterFrom(1));
    blue.run(enterFrom(-1));
}

}  // namespace slots
