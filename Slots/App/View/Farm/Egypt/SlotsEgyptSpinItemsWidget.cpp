#include "Slots/App/View/Farm/Egypt/SlotsEgyptSpinItemsWidget.h"

#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsMachineConfig.h"

namespace slots {

bool SlotsEgyptSpinItemsWidget::canPassBy(int id, Cell cell) const {
    const bool isLarge = id == config().scatterElementId || id == config().bonusElementId;
    return SlotsEasyBonusSpinItemsWidget::canPassBy(id, cell) && (!isLarge || cell.row == tableRowCount + 2);
}

}  // namespace slots
