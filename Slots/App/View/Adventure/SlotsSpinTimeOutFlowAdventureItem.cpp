#include "Slots/App/View/Adventure/SlotsSpinTimeOutFlowAdventureItem.h"

#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/StateManager/SlotsBaseStateManager.h"

namespace slots {

int SlotsSpinTimeOutFlowAdventureItem::getSpinResultItemId(int row) const {
    return app().stateManager->getSpinResultFromStrip(column_.number, row, false, featureMode_);
}

}  // namespace slots
