/*
 * Drops the symbols of one column out of view and finishes when its delay has run down. The first
 * update that leaves time over starts the fall and hides the buffer item; later ones only count
 * down.
 */
#include "Slots/App/View/Farm/SlotsPreSpinFlowDropItem.h"

#include "Slots/App/View/Base/SlotsSpinItemsWidget.h"

namespace slots {

SlotsPreSpinFlowDropItem::SlotsPreSpinFlowDropItem(int rowCount) : tableRowCount_(rowCount) {
    delayTime = 1.4;
}

void SlotsPreSpinFlowDropItem::update(double dt) {
    delayTime -= dt;
    if (delayTime <= 0) {
        finish();
    } else if (!hasStartedDrop_) {
        hasStartedDrop_ = true;
        drop();
        delegate->hideBufferItem(column_.number);
    }
}

void SlotsPreSpinFlowDropItem::drop() {
    const float depth = column_.pitch * (static_cast<float>(tableRowCount_) + 0.5F);
    for (int row = 1; row <= tableRowCount_; ++row) {
        // With three rows, the bottom row of column 2 waits 0.1 s and the top row 0.3 s.
        const double wait = 0.1 * (tableRowCount_ - row) + 0.1 * (column_.number - 1);
        nth(column_.items, row)
            ->run(act::sequence({act::delay(wait), act::moveBy(0.5, {0, -depth}, Ease::in(2.5))}));
    }
}

}  // namespace slots
