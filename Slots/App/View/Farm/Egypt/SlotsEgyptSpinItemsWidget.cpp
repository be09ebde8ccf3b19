/*
 * Narrows the base class's rule for scrolling symbols: scatter and bonus symbols pass only in row
 * tableRowCount + 2, which is row 5 for three visible rows.
 */
#include "Slots/App/View/Farm/Egypt/SlotsEgyptSpinItemsWidget.h"

#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsMachineConfig.h"

namespace slots {

bool SlotsEgyptSpinItemsWidget::canScrollPast(int id, Cell cell) const {
    const bool isLarge = id == config().scatterElementId || id == config().bonusElementId;
    return SlotsEasyBonusSpinItemsWidget::canScrollPast(id, cell) &&
           (!isLarge || cell.row == tableRowCount + 2);
}

}  // namespace slots
