#include "Slots/App/View/Farm/SlotsEasyBonusSpinItemsWidget.h"

#include "Slots/App/View/Base/SlotsBaseGameView.h"

namespace slots {

void SlotsEasyBonusSpinItemsWidget::checkNervousSpin(int column) {
    if (column != 3 || delegate.isFreeSpin()) return;
    if (!scattersOf(2).empty() && !scattersOf(3).empty()) delayForNervousSpin(4);
}

void SlotsEasyBonusSpinItemsWidget::playLineSound(const std::vector<Cell>& line) {
    const int first = line.empty() ? lastSymbolWithSound() + 1 : item(line.front())->itemId;
    if (first > lastSymbolWithSound()) return SlotsSpinItemsWidget::playLineSound(line);
    playSound("SlotsAudio_animation" + std::to_string(first));
}

}  // namespace slots
