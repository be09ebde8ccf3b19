#include "Slots/App/View/Farm/Jungle/SlotsJungleSpinItemsWidget.h"

namespace slots {

void SlotsJungleSpinItemsWidget::onColumnSpinCompleted() {
    const int column = landedColumns() + 1;
    SlotsEasyBonusSpinItemsWidget::onColumnSpinCompleted();
    if (!checkCanWinScatter(column)) return;
    for (const auto& scatter : scattersOf(column))
        scatter->playScript(std::to_string(scatter->itemId) + "_short");
}

}  // namespace slots
