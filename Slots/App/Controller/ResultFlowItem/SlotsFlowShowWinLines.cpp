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

// While spins follow by themselves all lines stay, and until the last page of free spins has closed.
void SlotsFlowShowWinLines::update(double dt) {
    if (state().freeSpins() || delegate->bottomBar->getIsAutoSpin()) return;
    if (delegate->workflow.isShowingPage()) return;  // it covers who would speak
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

// The line that was shown last has left all others in the dark.
void SlotsFlowShowWinLines::cleanup() {
    delegate->spinItemsView->showWinShadow(-1);
}

}  // namespace slots
