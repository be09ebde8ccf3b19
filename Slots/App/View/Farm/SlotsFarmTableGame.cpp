#include "Slots/App/View/Farm/SlotsFarmTableGame.h"

#include "Common/GameUtil.h"
#include "Slots/App/Controller/SlotsMachineFiles.h"
#include "Slots/App/SlotsConfig.h"
#include "Slots/App/View/Base/SlotsBarMoves.h"
#include "Slots/App/View/Base/SlotsSpinItemsWidget.h"
#include "Slots/App/View/Farm/SlotsFarmGameView.h"
#include "Slots/App/View/Farm/SlotsFarmUserJackpotSprite.h"

namespace slots {
namespace {

constexpr float TOP_BAR_AWAY = 70;  // further than elsewhere: the game's own bar takes its place

}  // namespace

SlotsFarmGameView& SlotsFarmTableGame::farm() const {
    return static_cast<SlotsFarmGameView&>(delegate);  // only rooms of the farm name these games
}

void SlotsFarmTableGame::clearTable(double barSeconds) {
    farm().userJackpotSprite->setVisible(false);
    sendBarsAway(delegate, barSeconds, TOP_BAR_AWAY);
    delegate.spinItemsView->showBufferItems(false);
    delegate.spinItemsView->dropAllItems(-screenSize().height);
}

void SlotsFarmTableGame::loadTopBar(const std::string& layout) {
    // In front of the stars and the dusk of free spins: it is there to be read.
    topBar = delegate.add(GameUtil::widgetFromLayoutFile(machineLayout(layout)),
                          SlotsWidgetZIndex::FeatureEffect + 1);
    topBar->setAnchor(0.5F, 0);
    topBar->setPosition(screenSize().width / 2, screenSize().height);
}

void SlotsFarmTableGame::dropTopBar(double delay, double seconds) {
    topBar->run(act::sequence(
        {act::delay(delay), act::moveBy(seconds, {0, -topBar->size().height}, Ease::bounceOut())}));
}

void SlotsFarmTableGame::onExit() {
    if (const auto bar = std::exchange(topBar, nullptr)) bar->remove();
    SlotsBaseBonusWidget::onExit();
}

}  // namespace slots
