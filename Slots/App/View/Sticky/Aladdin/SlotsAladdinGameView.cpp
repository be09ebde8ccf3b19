#include "Slots/App/View/Sticky/Aladdin/SlotsAladdinGameView.h"

#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/ResultFlowItem/SlotsFlowEnterRoomAnimation.h"
#include "Slots/App/Controller/SlotsMachineConfig.h"
#include "Slots/App/Controller/StateManager/SlotsBaseStateManager.h"
#include "Slots/App/View/Base/SlotsBarAnimations.h"
#include "Slots/App/View/Public/SlotsGambleTable.h"
#include "Slots/App/View/Sticky/Aladdin/SlotsAladdinJackpotSprite.h"
#include "Slots/App/View/Sticky/SlotsStickySpinItemsWidget.h"

namespace slots {
namespace {

const bool registered = GameViews::all().add<SlotsAladdinGameView>("SlotsAladdinGameView");

constexpr float HIDDEN_BAR_OFFSET = -150;

// Returns the delay of a reel in the entry animation, in seconds. The last reel comes first; the delays
// between reels get shorter.
double reelDelay(int column, int columnCount) {
    const int fromRight = columnCount - column;
    return fromRight * (0.8 - 0.05 * fromRight);
}

}  // namespace

void SlotsAladdinGameView::loadBg() {
    SlotsStickyGameView::loadBg();
    tableFg->setZ(SlotsWidgetZIndex::TableBg - 1);
}

void SlotsAladdinGameView::loadGambleGameBtn() {
    SlotsStickyGameView::loadGambleGameBtn();
    gamble->gambleGameBtn()->setPosition(screenSize().width - 255, screenSize().height - 80);
}

Ref<SlotsRoomJackpotSprite> SlotsAladdinGameView::createJackpotNode() {
    return create<SlotsAladdinJackpotSprite>(*this);
}

// ---- entry -----------------------------------------------------------------------------------------------

void SlotsAladdinGameView::prepareToEnterRoom() {
    spinItemsView->fadeAllItems(0);
    hideBars(*this, HIDDEN_BAR_OFFSET);
}

void SlotsAladdinGameView::showEnterRoomAnimation(const Ref<SlotsFlowEnterRoomAnimation>& step) {
    after(4.5, [this] { flash(); });
    after(5, [this] {
        reels().fadeInItems(
            3, [this](Cell cell) { return reelDelay(cell.col, spinItemsView->tableColumnCount); });
    });
    after(5.2, [this] {
        slideBarsIn(*this, 0.7, Ease::bounceOut(), Ease::bounceOut());
        if (jackpotNode) jackpotNode->showEnterRoomAnimation();
    });
    after(10.2, [step] { step->endFlow(); });
    // Makes all symbols fully visible. The reels fade in during the entry animation, and a change of the bet
    // may have stopped the last one halfway.
    after(10.4, [this] { spinItemsView->fadeAllItems(255); });
}

void SlotsAladdinGameView::flash() {
    playSound("SlotsAudio_opening");
    const auto light = tableLayer->add(create<Sprite>(tableBg->picture()), SlotsWidgetZIndex::TableFg + 1);
    light->setPosition(tableBg->position());
    light->setBlend(Blend::Brighten);
    light->setOpacity(0);
    for (const auto& part : std::vector<Ref<Node>>{tableFg, tableBg, tableLineBg, spinItemsView, light}) {
        part->run(
            act::sequence({act::scaleTo(0.5, 1.1F, Ease::sineIn()), act::scaleTo(4, 1, Ease::expoOut())}));
    }
    light->run(act::sequence(
        {act::fadeIn(0.5, Ease::sineIn()), act::fadeOut(4, Ease::expoOut()), act::removeSelf()}));
}

// ---- free spins ------------------------------------------------------------------------------------------

void SlotsAladdinGameView::addStartPageFlow() {
    SlotsStickyGameView::addStartPageFlow();
    workflow.addHandlerFlow({.name = "preFreespinStartFlow", .sort = SlotsWorkflowSort::FreeSpinStart - 1},
                            [this] { moveTable(config().tableMovePos); });
}

void SlotsAladdinGameView::startFreeSpinSeries() {
    SlotsStickyGameView::startFreeSpinSeries();
    const auto first = workflow.getFlowByName(SlotsStep::FreeSpin);
    if (!first) return;
    first->delayTime = 0.1;
    if (!isTournament()) workflow.addPause(SlotsWorkflowSort::FreeSpin - 1, 1);
}

}  // namespace slots
