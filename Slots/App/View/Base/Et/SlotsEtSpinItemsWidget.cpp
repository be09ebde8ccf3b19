#include "Slots/App/View/Base/Et/SlotsEtSpinItemsWidget.h"

#include "Slots/App/AppContext.h"

namespace slots {
namespace {
constexpr int LANDS = 2;       // number of the symbols' animation; 1 is their win
constexpr int LAST_VOICE = 5;  // symbols from 0 on
}  // namespace

void SlotsEtSpinItemsWidget::onColumnSpinCompleted() {
    const int column = landedColumns() + 1;
    SlotsEasyBonusSpinItemsWidget::onColumnSpinCompleted();
    const auto land = [&](int id, const char* sound) {
        for (int row = 1; row <= tableRowCount; ++row) {
            const auto symbol = item({column, row});
            if (symbol->itemId != id) continue;
            symbol->showScriptAnimation(LANDS);
            playSound(sound);
        }
    };
    if (checkCanWinScatter(column)) land(config().scatterElementId, "SlotsAudio_scatter_short");
    land(config().bonusElementId, "SlotsAudio_bonus_short");
}

void SlotsEtSpinItemsWidget::showWinningItemAnimation(int line) {
    int first = -1;
    bool hasWild = false;
    forWinningCells(line, [&](Cell cell) {
        item(cell)->showWinEffect(false);
        if (cell.col == 1) first = item(cell)->itemId;
        hasWild = hasWild || item(cell)->itemId == config().wildElementId;
    });
    if (first >= 0 && first <= LAST_VOICE) {
        playSound("SlotsAudio_animation" + std::to_string(first));
    } else if (hasWild) {
        playSound("SlotsAudio_wild");
    }
}

}  // namespace slots
