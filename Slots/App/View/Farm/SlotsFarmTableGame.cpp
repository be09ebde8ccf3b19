/*
 * Clears the reels out of the barn for a bonus game and handles that game's own top bar. The bar
 * must be loaded with loadTopBar before dropTopBar can move it. onExit removes the bar and returns
 * the effect layer to its depth, while SlotsFarmGameView::restoreTable brings back the symbols,
 * bars and crop.
 */
#include "Slots/App/View/Farm/SlotsFarmTableGame.h"

#include "Common/GameUtil.h"
#include "Slots/App/Controller/SlotsMachineFiles.h"
#include "Slots/App/SlotsConfig.h"
#include "Slots/App/StateAs.h"
#include "Slots/App/View/Base/SlotsBarAnimations.h"
#include "Slots/App/View/Base/SlotsSpinItemsWidget.h"
#include "Slots/App/View/Farm/SlotsFarmGameView.h"
#include "Slots/App/View/Farm/SlotsFarmUserJackpotSprite.h"

namespace slots {
namespace {

// Distance by which the top bar slides out, to make room for the game's own bar.
constexpr float TOP_BAR_AWAY = 70;

}  // namespace

SlotsFarmGameView& SlotsFarmTableGame::farmView() const {
    return viewAs<SlotsFarmGameView>(delegate);
}

void SlotsFarmTableGame::clearTable(double barSeconds) {
    farmView().userJackpotSprite->setVisible(false);
    slideBarsOut(delegate, barSeconds, TOP_BAR_AWAY);
    // Moves the layer of the free-spin effect, which darkens the farm, behind the bonus game.
    delegate.featureEffectLayer->setZ(SlotsWidgetZIndex::TableBg - 1);
    delegate.spinItemsView->showBufferItems(false);
    delegate.spinItemsView->dropAllItems(-screenSize().height);
}

void SlotsFarmTableGame::loadTopBar(const std::string& layout, Node& parent, int z, Point top) {
    topBar = GameUtil::widgetFromLayoutFile(machineLayout(layout));
    // Anchored at its lower edge, the bar starts entirely above `top`.
    topBar->setAnchor(0.5F, 0);
    topBar->setPosition(top);
    topBar->setWaitsForPictures(true);
    parent.add(topBar, z);
}

void SlotsFarmTableGame::dropTopBar(double delay, double seconds) {
    // The distance is the bar's height as displayed: a bar 100 high at scale 0.8 falls 80.
    topBar->run(
        act::sequence({act::delay(delay), act::moveBy(seconds, {0, -topBar->size().height * topBar->scaleY()},
                                                      Ease::bounceOut())}));
}

void SlotsFarmTableGame::onExit() {
    // topBar is emptied before the bar is removed, so a second exit, or one before a bar was
    // loaded, does nothing here.
    if (const auto bar = std::exchange(topBar, nullptr)) bar->remove();
    delegate.featureEffectLayer->setZ(SlotsWidgetZIndex::FeatureEffect);
    SlotsBaseBonusWidget::onExit();
}

}  // namespace slots
