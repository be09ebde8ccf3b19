#include "Slots/App/Controller/SpinFlowItem/SlotsSpinTimeOutFlowStripItem.h"

#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/StateManager/SlotsBaseStateManager.h"

namespace slots {

void SlotsSpinTimeOutFlowStripItem::onItemWrapped(SlotsItemSprite& item, int) {
    item.changeItem(getSpinResultItemId(showingStripNum_++));
}

int SlotsSpinTimeOutFlowStripItem::getSpinResultItemId(int row) const {
    return app().stateManager->getSpinResultFromStrip(column_.number, row);
}

}  // namespace slots
