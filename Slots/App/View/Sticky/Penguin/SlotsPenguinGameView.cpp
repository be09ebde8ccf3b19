#include "Slots/App/View/Sticky/Penguin/SlotsPenguinGameView.h"

#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/ResultFlowItem/SlotsFlowEnterRoomAnimation.h"
#include "Slots/App/Controller/SlotsMachineFiles.h"
#include "Slots/App/Controller/StateManager/SlotsBaseStateManager.h"
#include "Slots/App/View/Base/AnimatedPicture.h"
#include "Slots/App/View/Public/BottomBar.h"
#include "Slots/App/View/Public/SlotsRoomJackpotSprite.h"
#include "Slots/App/View/Public/TopBar.h"
#include "Slots/App/View/Sticky/SlotsStickySpinItemsWidget.h"

namespace slots {
namespace {

const bool registered = GameViews::all().add<SlotsPenguinGameView>("SlotsPenguinGameView");

constexpr float ENTRY_SCALE = 1.5F;  // scale of the background when the player enters, as on the loading page

// Makes all descendants of a node follow its opacity.
void cascadeOpacity(Node& node) {
    node.setCascadeOpacity(true);
    for (const auto& child : node.children()) cascadeOpacity(*child);
}

}  // namespace

void SlotsPenguinGameView::loadBg() {
    SlotsStickyGameView::loadBg();
    freespinBg = add(create<AnimatedPicture>(machineResource("Slots_bg1_freespin.png")));
    freespinBg->setAnchor(0.5F, 1);
    freespinBg->setPosition(screenSize().width / 2, 0);
}

// ---- entry -----------------------------------------------------------------------------------------------

void SlotsPenguinGameView::prepareToEnterRoom() {
    bg->setScale(ENTRY_SCALE);
    tableLayer->setPosition(screenSize().center() - Point{0, screenSize().height});
    spinItemsView->fadeAllItems(0);
    for (const Ref<Node>& bar : {Ref<Node>(topBar), Ref<Node>(bottomBar)}) {
        cascadeOpacity(*bar);
        bar->setOpacity(0);
    }
}

void SlotsPenguinGameView::showEnterRoomAnimation(const Ref<SlotsFlowEnterRoomAnimation>& step) {
    playSound("SlotsAudio_opening");
    if (jackpotNode) jackpotNode->showEnterRoomAnimation();
    topBar->run(act::sequence({act::delay(0.5), act::fadeIn(2)}));
    bottomBar->run(act::sequence({act::delay(0.5), act::fadeIn(1)}));
    bg->run(act::sequence({act::delay(0.8), act::scaleTo(2.1, 1)}));
    tableLayer->run(act::sequence(
        {act::delay(3), act::moveBy(0.5, {0, screenSize().height + 10}, Ease::out(3)),
         act::moveBy(0.3, {0, -40}, Ease::in(2)), act::moveBy(2, {0, 30}, Ease::elasticOut())}));
    after(3.5, [this] { reels().fadeInItems(1, [](Cell) { return Engine::get().random().real(0, 1); }); });
    after(5.5, [step] { step->endFlow(); });
}

// ---- free spins ------------------------------------------------------------------------------------------

// Delays the first free spin until the reels have reached their position under water.
void SlotsPenguinGameView::startFreeSpinSeries() {
    SlotsStickyGameView::startFreeSpinSeries();
    if (!isTournament() && state().freeSpinCount() > 0) workflow.addPause(SlotsWorkflowSort::FreeSpin - 1, 5);
}

// Delays the next spin until the reels are back above water.
void SlotsPenguinGameView::freeSpinCompleted() {
    SlotsStickyGameView::freeSpinCompleted();
    if (!isTournament()) workflow.addPause(SlotsWorkflowSort::GambleGame - 1, 3);
}

}  // namespace slots
