#include "Slots/App/View/Farm/Jungle/SlotsJungleSpinItemsWidget.h"

namespace slots {
namespace {
constexpr int LANDS = 2;  // number of the symbol's animation; 1 is its win
}

void SlotsJungleSpinItemsWidget::onColumnSpinCompleted() {
    const int column = landedColumns() + 1;
    SlotsEasyBonusSpinItemsWidget::onColumnSpinCompleted();
    if (!checkCanWinScatter(column)) return;
    for (int row = 1; row <= tableRowCount; ++row) {
        const auto symbol = item({column, row});
        if (symbol->itemId == config().scatterElementId) symbol->showScriptAnimation(LANDS);
    }
}

}  // namespace slots
