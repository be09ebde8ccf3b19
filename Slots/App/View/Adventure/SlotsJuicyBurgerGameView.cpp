#include "Slots/App/View/Adventure/SlotsJuicyBurgerGameView.h"

#include <utility>

#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsMachineFiles.h"
#include "Slots/App/View/Adventure/SlotsAdventureStateManager.h"
#include "Slots/App/View/Adventure/SlotsJuicyBurgerFreeSpinEffectView.h"
#include "Slots/App/View/Adventure/SlotsJuicyBurgerSpinItemsWidget.h"
#include "Slots/App/View/Effect/ShakeVertically.h"

namespace slots {
namespace {

const bool registered = GameViews::all().add<SlotsJuicyBurgerGameView>("SlotsJuicyBurgerGameView");

constexpr float EDGE_OFFSET = 110;    // from the background's centre to the edge of the screen
constexpr float TABLES_OVERLAP = 90;  // overlap of the frame that moves in with the one that moves out

}  // namespace

// Uses one picture for both edges of the diner. The left edge has its own animated figures.
void SlotsJuicyBurgerGameView::loadExtras() {
    bg->setX(screenSize().width - EDGE_OFFSET);
    bg->mirrorOnLeft();
    const auto leftEdge = bg->add(create<AnimatedPicture>(bg->picture(), "_left"));
    leftEdge->setRenderVisible(false);
    leftEdge->setScaleX(-1);
    leftEdge->setPosition(bg->toLocal({EDGE_OFFSET, screenSize().center().y}));
}

Ref<SlotsSpinItemsWidget> SlotsJuicyBurgerGameView::createSpinItemsView() {
    return create<SlotsJuicyBurgerSpinItemsWidget>(*this);
}

SlotsJuicyBurgerSpinItemsWidget& SlotsJuicyBurgerGameView::burgerReels() const {
    return static_cast<SlotsJuicyBurgerSpinItemsWidget&>(*spinItemsView);
}

void SlotsJuicyBurgerGameView::initRoomInfo() {
    SlotsAdventureGameView::initRoomInfo();
    burgerReels().setItemsFeatureMode();
}

void SlotsJuicyBurgerGameView::receiveResult() {
    SlotsAdventureGameView::receiveResult();
    if (state().hasNewFreeSpins()) burgerReels().setItemsFeatureMode();
}

void SlotsJuicyBurgerGameView::showEnterRoomAnimation(const Ref<SlotsFlowEnterRoomAnimation>& step) {
    SlotsBaseGameView::showEnterRoomAnimation(step);
}

Ref<SlotsAdventureFreeSpinEffectView> SlotsJuicyBurgerGameView::createDragonShow(DragonShow show) {
    return create<SlotsJuicyBurgerFreeSpinEffectView>(*this, show);
}

// ---- table change ----------------------------------------------------------------------------------------

void SlotsJuicyBurgerGameView::shakeTable() {
    tableLayer->run(shakeVertically(3));
}

void SlotsJuicyBurgerGameView::hideAndMoveItemsToTop() {
    const Size frame = tableFg->size();
    nextTable_ = tableFg->add(create<Sprite>(machineResource("Slots_bg2.png")), -1);
    nextTable_->setPosition(frame.center() - Point{0, frame.height - TABLES_OVERLAP});
    nextTable_->add(create<Sprite>(machineResource("Slots_background1_ice.png")), -1)
        ->setPosition(frame.center());
    const auto move = [scale = tableScale()](double seconds, float by) {
        return act::moveBy(seconds, {0, by * scale});
    };
    tableLayer->run(act::sequence({move(0.325, 440), move(0.175, 110), move(0.04, -20), move(0.02, 10),
                                   act::call([this] { tableMoveCompleted(); })}));
}

// Gives the reels the look of the frozen frame that has moved in, and removes that frame.
void SlotsJuicyBurgerGameView::tableMoveCompleted() {
    burgerReels().burnItemsByBlue();
    changeTableBackground(SlotsAdventureStateManager::BlueDragon);
    tableLayer->setPosition(screenSize().center());
    if (const auto next = std::exchange(nextTable_, nullptr)) next->remove();
}

}  // namespace slots
