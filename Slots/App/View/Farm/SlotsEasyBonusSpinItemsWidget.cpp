#include "Slots/App/View/Farm/SlotsEasyBonusSpinItemsWidget.h"

#include "Common/GlobalConfig.h"
#include "Slots/App/Controller/SlotsMachineConfig.h"
#include "Slots/App/Controller/SlotsMachineFiles.h"
#include "Slots/App/View/Base/SlotsBaseGameView.h"
#include "Slots/App/View/Base/SlotsLineContainer.h"
#include "Slots/App/View/Effect/PassingShow.h"

namespace slots {
namespace {
constexpr int RAYS_Z = 120;  // over the shadow, under the symbols that it leaves out
constexpr int FEAST_Z = 1000;
}  // namespace

void SlotsEasyBonusSpinItemsWidget::checkNervousSpin(int column) {
    if (column != 3 || delegate.isFreeSpin()) return;
    if (!scattersOf(2).empty() && !scattersOf(3).empty()) delayForNervousSpin(4);
}

void SlotsEasyBonusSpinItemsWidget::showScatterAnimation() {
    batheInLight(config().scatterElementId, config().scatterShowTime);
    SlotsSpinItemsWidget::showScatterAnimation();
}

void SlotsEasyBonusSpinItemsWidget::showBonusAnimation() {
    batheInLight(config().bonusElementId, config().bonusShowTime);
    SlotsSpinItemsWidget::showBonusAnimation();
}

void SlotsEasyBonusSpinItemsWidget::batheInLight(int itemId, double seconds) {
    auto lit = winningCells();
    for (const Cell cell : cellsOf(itemId)) {
        addRays(cell, seconds);
        lit.push_back(cell);
    }
    show->end();
    show->spotlight(lit, seconds);
}

void SlotsEasyBonusSpinItemsWidget::showFeast(double coversAfter) {
    addPassingShow(*itemPanel, localizedSkeleton(machineResource("Spine/feast")), itemPanel->size().center(),
                   FEAST_Z);
    after(coversAfter, [this] { delegate.lineView->hideLine(); });
}

void SlotsEasyBonusSpinItemsWidget::addRays(Cell cell, double seconds) {
    const auto rays = itemPanel->add(create<Sprite>("slots_party_rays.png"), RAYS_Z);
    rays->setBlend(Blend::Add);
    rays->setPosition(getElementDefaultPostion(cell.col, cell.row));
    rays->setScale(0);
    rays->run(act::forever(act::rotateBy(6, 360)));
    rays->run(act::sequence({act::scaleTo(0.3, 1.1F, Ease::backOut()), act::scaleTo(seconds - 0.5, 1.7F),
                             act::fadeOut(0.2), act::removeSelf()}));
}

}  // namespace slots
