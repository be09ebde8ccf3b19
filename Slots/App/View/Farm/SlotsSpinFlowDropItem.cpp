/*
 * Lets the result symbols of one column fall into place one after another, each with a small
 * bounce. moveToResultPosition queues all the movement at once, and settle only measures time
 * until the step is complete.
 */
#include "Slots/App/View/Farm/SlotsSpinFlowDropItem.h"

#include "Slots/App/AppContext.h"

namespace slots {
namespace {
// With three rows the top symbol waits 0.4 s, falls for 0.5 s and bounces for 0.2 s, so it rests
// after 1.1 s.
constexpr double DROP_SECONDS = 1.5;  // for the whole column
constexpr float BOUNCE_HEIGHT = 15;
}  // namespace

SlotsSpinFlowDropItem::SlotsSpinFlowDropItem(int rowCount) : tableRowCount_(rowCount) {
    delayTime = 0;
}

void SlotsSpinFlowDropItem::moveToResultPosition() {
    for (int row = 1; row <= tableRowCount_; ++row) {
        const auto index = static_cast<std::size_t>(row - 1);
        const auto& item = column_.items[index];
        item->stopActions();
        item->setPosition(column_.restPosition + Point{0, 1.2F * column_.pitch});
        item->setVisible(false);
        // The move is relative, so the distance must be taken after the symbol has been put at its
        // starting point.
        const Point fall = restPositionOf(index) - item->position();
        item->run(act::sequence(
            {act::delay(0.2 * (tableRowCount_ - row)), act::show(), act::moveBy(0.5, fall, Ease::in(2.5)),
             act::call([] { playSound("SlotsAudio_spin_stop"); }), act::moveBy(0.1, {0, BOUNCE_HEIGHT}),
             act::moveBy(0.1, {0, -BOUNCE_HEIGHT})}));
    }
}

void SlotsSpinFlowDropItem::settle(double dt) {
    droppingTime_ += dt;
    if (droppingTime_ >= DROP_SECONDS) complete();
}

}  // namespace slots
