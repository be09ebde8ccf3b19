#include "Slots/App/View/Adventure/SlotsSpinFlowAdventureItem.h"

#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/StateManager/SlotsBaseStateManager.h"

namespace slots {

int SlotsSpinFlowAdventureItem::getSpinResultItemId(int row, bool withResult) const {
    return app().stateManager->getSpinResultFromStrip(column_.number, row, withResult, featureMode_);
}

}  // namespace slots
