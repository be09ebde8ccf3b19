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

constexpr double SCENERY_DELAY_SECONDS = 2;
constexpr double BOB_SECONDS = 1.2;
constexpr double QUEEN_SECONDS = 6;

}  // namespace

// ---- all nine cells wild ---------------------------------------------------------------------------------

void SlotsCourtGameView::addQueenEffFlow() {
    if (!roseQueenState().isAllWild()) return;
    addJapanWildEffectFlow();
    const auto queen =
        create<SlotsFlowShowLoopAnimation>([this] { BeginQueenEff(); }, [this] { EndQueenEff(); });
    queen->name = QUEEN_STEP;
    queen->flowSort = SlotsWorkflowSort::Megawin - 1;
    queen->delayTime = BOB_SECONDS;
    queen->pauseFlow = true;
    queen->showTime = QUEEN_SECONDS;
    queen->isLoop = false;
    workflow.addFlow(queen);
}

void SlotsCourtGameView::addJapanWildEffectFlow() {
    workflow.addHandlerFlow({.name = "WildEffect", .sort = SlotsWorkflowSort::Megawin - 3}, [this] {
        static_cast<SlotsJapanSpinItemsWidget&>(*spinItemsView).runJapanWildEffect();
    });
}

void SlotsCourtGameView::BeginQueenEff() {
    mutedMusic_ = resources().overrideMusic("");
    SlotsRoseQueenGameView::BeginQueenEff();
    imgQueenEff->setPosition(screenSize().center());
}

void SlotsCourtGameView::EndQueenEff() {
    mutedMusic_.reset();
    SlotsRoseQueenGameView::EndQueenEff();
}

// ---- scenery of the free spins ---------------------------------------------------------------------------

Ref<PushedWidget> SlotsCourtGameView::showFreespinBg(const Ref<PushedWidget>& page) {
    page->after(SCENERY_DELAY_SECONDS, [this] { setFreeSpinScenery(true); });
    return page;
}

void SlotsCourtGameView::changeFreeSpinBg(bool isFreeSpin) {
    SlotsRoseQueenGameView::changeFreeSpinBg(isFreeSpin);
    if (!isFreeSpin) return hideFreespinBg();
    // In case no page has done this yet, for example when the player has returned to pending free spins.
    setFreeSpinScenery(true);
}

void SlotsCourtGameView::hideFreespinBg() {
    setFreeSpinScenery(false);
}

void SlotsCourtGameView::setFreeSpinScenery(bool isFreeSpin) {
    loadPicture(tableBg, "Slots_background1", isFreeSpin);
    loadPicture(tableFg, "Slots_bg2", isFreeSpin);
    loadPicture(bg, "Slots_bg1", isFreeSpin);
    if (Engine::get().files().exists(machineResource("Slots_bg1_freespin.png")))
        showMachineBackground(isFreeSpin);
}

}  // namespace slots
