#include "Slots/App/View/Adventure/Cyberpunk/SlotsCyberpunkFreeSpinEnterView.h"

namespace slots {
namespace {

// In the layout each stands 1000 beside its place. side: +1 comes from above, -1 from below.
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
