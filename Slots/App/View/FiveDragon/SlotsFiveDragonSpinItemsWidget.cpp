#include "Slots/App/View/FiveDragon/SlotsFiveDragonSpinItemsWidget.h"

#include "Slots/App/StateAs.h"
#include "Slots/App/View/Base/SlotsBaseGameView.h"
#include "Slots/App/View/FiveDragon/SlotsFiveDragonStateManager.h"

namespace slots {
namespace {

int chosenMode() {
    return stateAs<SlotsFiveDragonStateManager>().freeGamesMode();
}

}  // namespace

std::string SlotsFiveDragonItemSprite::pictureName() const {
    if (itemId == config().wildElementId && chosenMode() > 0)
        return "Slots_freespin_wildmod" + std::to_string(chosenMode()) + ".png";
    return "Slots_" + std::to_string(itemId) + ".png";
}

void SlotsFiveDragonSpinItemsWidget::checkNervousSpin(int column) {
    const bool isSuspense = column == 2 || (delegate.isFreeSpin() && column > 2 && column < tableColumnCount);
    if (isSuspense && !scattersOf(1).empty() && !scattersOf(2).empty()) delayForNervousSpin(column + 1);
}

bool SlotsFiveDragonSpinItemsWidget::canScrollPast(int id, Cell cell) const {
    return id != config().scatterElementId || (cell.col <= 3 && cell.row < itemList.rows());
}

}  // namespace slots
