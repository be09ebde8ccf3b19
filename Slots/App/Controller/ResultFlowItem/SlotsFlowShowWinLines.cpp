#include "Slots/App/Controller/ResultFlowItem/SlotsFlowShowWinLines.h"

#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/StateManager/SlotsBaseStateManager.h"
#include "Slots/App/View/Base/SlotsBaseGameView.h"
#include "Slots/App/View/Base/SlotsLineContainer.h"
#include "Slots/App/View/Base/SlotsSpinItemsWidget.h"
#include "Slots/App/View/Public/BottomBar.h"

namespace slots {
namespace {
constexpr double LINE_SECONDS = 2;
}

SlotsFlowShowWinLines::SlotsFlowShowWinLines() {
    name = SlotsStep::ShowWinLines;
    flowSort = SlotsWorkflowSort::ShowWinLines;
    pauseFlow = false;
    delayTime = LINE_SECONDS;
}

void SlotsFlowShowWinLines::init() {
    state().lineResults.drawWinLines();
}

// Shows single lines only when the player spins manually. During AUTO and free spins, all lines stay visible.
void SlotsFlowShowWinLines::update(double dt) {
    if (state().freeSpins() || delegate->bottomBar->getIsAutoSpin()) return;
    // Waits while a page covers the lines and symbols.
    if (delegate->workflow.isShowingPage() || delegate->isBehindPage()) return;
    delayTime -= dt;
    if (delayTime > 0) return;
    delayTime = LINE_SECONDS;
    showNextLine();
}

void SlotsFlowShowWinLines::showNextLine() {
    delegate->lineView->clearAllElementRect();
    const int line = state().lineResults.changeDrawingWinLine();
    delegate->spinItemsView->showWinShadow(line);
    if (line >= 0) delegate->spinItemsView->showWinningItemAnimation(line);
    delegate->lineView->showTwinkleLine();
}

// Removes the shadow that darkens all symbols outside the line shown last.
void SlotsFlowShowWinLines::cleanup() {
    delegate->spinItemsView->showWinShadow(-1);
}

}  // namespace slots
