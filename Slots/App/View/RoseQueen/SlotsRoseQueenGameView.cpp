#include "Slots/App/View/RoseQueen/SlotsRoseQueenGameView.h"

#include <utility>

#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/ResultFlowItem/SlotsFlowPushEffectItem.h"
#include "Slots/App/Controller/SlotsMachineConfig.h"
#include "Slots/App/Controller/SlotsMachineFiles.h"
#include "Slots/App/View/Public/BottomBar.h"
#include "Slots/App/View/RoseQueen/SlotsFlowShowLoopAnimation.h"
#include "Slots/App/View/RoseQueen/SlotsRoseQueenFreeSpinSelectView.h"
#include "Slots/App/View/RoseQueen/SlotsRoseQueenLineContainer.h"
#include "Slots/App/View/RoseQueen/SlotsRoseQueenSpinItemsWidget.h"
#include "Slots/App/View/RoseQueen/SlotsRoseQueenStateManager.h"
#include "host/widget/SlotsScriptEffect.h"

namespace slots {
namespace {

const bool registered = GameViews::all().add<SlotsRoseQueenGameView>("SlotsRoseQueenGameView");

constexpr double QUEEN_SECONDS = 4.4;
constexpr Point QUEEN_OFFSET{0, 38};  // relative to the screen's centre

}  // namespace

// ---- screen ----------------------------------------------------------------------------------------------

void SlotsRoseQueenGameView::loadUI() {
    SlotsBaseGameView::loadUI();
    queenLayer_ = addLayerOverTable(SlotsWidgetZIndex::FeatureEffect);
    tableLineBg->setScale(1, 1.2F);
    tableLineBg->setZ(SlotsWidgetZIndex::SpinItems + 1);
    bottomBar->setLineButtonFlag(false);
    bottomBar->setButtonEnabled(true);
}

Ref<SlotsSpinItemsWidget> SlotsRoseQueenGameView::createSpinItemsView() {
    return create<SlotsRoseQueenSpinItemsWidget>(*this);
}

Ref<SlotsLineContainer> SlotsRoseQueenGameView::createLineContainer() {
    return create<SlotsRoseQueenLineContainer>(*this);
}

SlotsRoseQueenSpinItemsWidget& SlotsRoseQueenGameView::reels() const {
    return static_cast<SlotsRoseQueenSpinItemsWidget&>(*spinItemsView);
}

void SlotsRoseQueenGameView::ShowElementLine(bool isShow) {
    tableLineBg->setVisible(isShow);
}

// ---- a spin ----------------------------------------------------------------------------------------------

void SlotsRoseQueenGameView::spinCompleted(bool isTimeout) {
    SlotsBaseGameView::spinCompleted(isTimeout);
    if (isTimeout) return;
    if (roseQueenState().isInFreeSpinUi()) reels().showWildItemFreespinEffect();
    if (roseQueenState().isAllWild()) ShowElementLine(false);
}

void SlotsRoseQueenGameView::stopItemWinEffect() {
    SlotsBaseGameView::stopItemWinEffect();
    reels().stopWildItemFreespinEffect();
    workflow.removeFlowsByName(QUEEN_STEP);
}

void SlotsRoseQueenGameView::showGambleGame() {
    workflow.removeFlowsByName(QUEEN_STEP);
    SlotsBaseGameView::showGambleGame();
}

void SlotsRoseQueenGameView::addFlows() {
    SlotsBaseGameView::addFlows();
    addQueenEffFlow();
}

void SlotsRoseQueenGameView::addWinLinesFlow() {
    if (!roseQueenState().isAllWild()) SlotsBaseGameView::addWinLinesFlow();
}

// ---- the queen -------------------------------------------------------------------------------------------

// Adds the animation of the queen, who appears when all cells are wild. Free and automatic spins wait until
// the animation has been shown.
void SlotsRoseQueenGameView::addQueenEffFlow() {
    if (!roseQueenState().isAllWild()) return;
    const auto queen =
        create<SlotsFlowShowLoopAnimation>([this] { BeginQueenEff(); }, [this] { EndQueenEff(); });
    queen->name = QUEEN_STEP;
    queen->flowSort = SlotsWorkflowSort::Bigwin + 1;
    queen->pauseFlow = isFreeSpin() || bottomBar->getIsAutoSpin();
    if (queen->pauseFlow) queen->showTime = QUEEN_SECONDS;
    workflow.addFlow(queen);
}

void SlotsRoseQueenGameView::createQueenNodes() {
    imgQueenEff = queenLayer_->add(create<Node>());
    imgQueenEff->setPosition(screenSize().center() + QUEEN_OFFSET);
    for (auto& holder : queenNodes_) holder = imgQueenEff->add(create<Node>());
}

void SlotsRoseQueenGameView::BeginQueenEff() {
    if (!imgQueenEff) createQueenNodes();
    ShowElementLine(false);
    const bool isFreeSpinLook = roseQueenState().isInFreeSpinUi();
    const std::string script =
        machineResource(isFreeSpinLook ? "animation_freespin_queen" : "animation_queen");
    auto& player = host::SlotsScriptEffect::sharedInstance();
    for (std::size_t i = 0; i < queenNodes_.size(); ++i) {
        player.setEffectParentWidget(queenNodes_[i]);
        player.showScriptEffect(script + std::to_string(i + 1), 0, 0, 0, 0);
    }
    queenSound_ = loopSound(isFreeSpinLook ? "SlotsAudio_queen_freespin" : "SlotsAudio_queen");
    reels().showAllItems(false);
}

void SlotsRoseQueenGameView::EndQueenEff() {
    reels().showAllItems(true);
    if (!imgQueenEff) return;
    ShowElementLine(true);
    std::exchange(imgQueenEff, nullptr)->remove();
    queenSound_.reset();
}

// ---- free spins ------------------------------------------------------------------------------------------

// Adds the pick game for the number of free spins, which comes before them.
void SlotsRoseQueenGameView::addStartPageFlow() {
    SlotsBaseGameView::addStartPageFlow();
    addFreespinSelectFlow();
}

void SlotsRoseQueenGameView::addFreespinSelectFlow() {
    workflow.addPushFlow({.name = "FreeSpinSelect", .sort = SlotsWorkflowSort::FreeSpinSelect},
                         [this] { return createFreeSpinSelectView(); });
}

Ref<PushedWidget> SlotsRoseQueenGameView::createFreeSpinSelectView() {
    return create<SlotsRoseQueenFreeSpinSelectView>();
}

}  // namespace slots
