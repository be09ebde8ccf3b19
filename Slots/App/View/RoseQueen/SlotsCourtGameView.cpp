#include "Slots/App/View/RoseQueen/SlotsCourtGameView.h"

#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsMachineFiles.h"
#include "Slots/App/Controller/SlotsResourceManager.h"
#include "Slots/App/View/Base/PushedWidget.h"
#include "Slots/App/View/RoseQueen/SlotsFlowShowLoopAnimation.h"
#include "Slots/App/View/RoseQueen/SlotsJapanSpinItemsWidget.h"
#include "Slots/App/View/RoseQueen/SlotsRoseQueenStateManager.h"

namespace slots {
namespace {

constexpr double PAGE_IS_UP = 2;
constexpr double BOW = 1.2;
constexpr double RULER_IS_SEEN = 6;

}  // namespace

// ---- all nine cells wild ---------------------------------------------------------------------------------

void SlotsCourtGameView::addQueenEffFlow() {
    if (!roseQueenState().bAllWild) return;
    addJapanWildEffectFlow();
    const auto ruler =
        create<SlotsFlowShowLoopAnimation>([this] { BeginQueenEff(); }, [this] { EndQueenEff(); });
    ruler->name = QUEEN;
    ruler->flowSort = SlotsWorkflowSort::Megawin - 1;
    ruler->delayTime = BOW;
    ruler->pauseFlow = true;
    ruler->showTime = RULER_IS_SEEN;
    ruler->isLoop = false;
    workflow.addFlow(ruler);
}

void SlotsCourtGameView::addJapanWildEffectFlow() {
    workflow.addHandlerFlow({.name = "WildEffect", .sort = SlotsWorkflowSort::Megawin - 3}, [this] {
        static_cast<SlotsJapanSpinItemsWidget&>(*spinItemsView).runJapanWildEffect();
    });
}

void SlotsCourtGameView::BeginQueenEff() {
    silence_ = resources().playInstead("");
    SlotsRoseQueenGameView::BeginQueenEff();
    imgQueenEff->setPosition(screenSize().center());
}

void SlotsCourtGameView::EndQueenEff() {
    silence_.reset();
    SlotsRoseQueenGameView::EndQueenEff();
}

// ---- scenery of the free spins ---------------------------------------------------------------------------

Ref<PushedWidget> SlotsCourtGameView::showFreespinBg(const Ref<PushedWidget>& page) {
    page->after(PAGE_IS_UP, [this] { dressScreen(true); });
    return page;
}

void SlotsCourtGameView::changeFreeSpinBg(bool isFreeSpin) {
    SlotsRoseQueenGameView::changeFreeSpinBg(isFreeSpin);
    if (!isFreeSpin) hideFreespinBg();
}

void SlotsCourtGameView::hideFreespinBg() {
    dressScreen(false);
}

void SlotsCourtGameView::dressScreen(bool isFreeSpin) {
    loadPicture(tableBg, "Slots_background1", isFreeSpin);
    loadPicture(tableFg, "Slots_bg2", isFreeSpin);
    loadPicture(bg, "Slots_bg1", isFreeSpin);
    if (Engine::get().files().exists(machineResource("Slots_bg1_freespin.png"))) showOwnScenery(isFreeSpin);
}

}  // namespace slots
