#include "Slots/App/View/Farm/SlotsEasyBonusSpinItemsWidget.h"

#include "Slots/App/View/Base/SlotsBaseGameView.h"

namespace slots {

void SlotsEasyBonusSpinItemsWidget::checkNervousSpin(int column) {
    if (column != 3 || delegate.isFreeSpin()) return;
    if (!scattersOf(2).empty() && !scattersOf(3).empty()) delayForNervousSpin(4);
}

}  // namespace slots
