#include "Slots/App/Controller/ResultFlowItem/SlotsFlowShowWinLines.h"

#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsControl.h"
#include "Slots/App/Controller/StateManager/SlotsBaseStateManager.h"
#include "Slots/App/View/Base/SlotsBaseGameView.h"
#include "Slots/App/View/Base/SlotsLineContainer.h"
#include "Slots/App/View/Base/SlotsSpinItemsWidget.h"
#include "Slots/App/View/Public/BottomBar.h"
#include "Slots/App/View/Public/SlotsGambleTable.h"

namespace slots {
namespace {
constexpr double LINE_TIME = 2;
}

SlotsFlowShowWinLines::SlotsFlowShowWinLines() {
    name = SlotsStep::ShowWinLines;
    flowSort = SlotsWorkflowSort::ShowWinLines;
    pauseFlow = false;
    delayTime = LINE_TIME;
}

void SlotsFlowShowWinLines::init() {
    state().lineResults.drawWinLines();
}

void SlotsFlowShowWinLines::update(double dt) {
    const bool isShortShow =
        delegate->isFreeSpin() || delegate->bottomBar->isAutoSpin || app().stateManager->hasNewFreeSpins();
    if (!std::exchange(hasCelebrated_, true)) {
        // Bonus symbols are about to take the stage: they need the light.
        if (!isShortShow && !app().stateManager->hasBonusGame()) delegate->spinItemsView->showAllWinShadow();
        delegate->spinItemsView->showAllWinAnimation();
    }
    if (isShortShow) return;
    delayTime -= dt;
    if (delayTime > 0) return;
    delayTime = LINE_TIME;
    showNextLine();
}

void SlotsFlowShowWinLines::showNextLine() {
    delegate->lineView->clearAllElementRect();
    const int line = app().stateManager->lineResults.changeDrawingWinLine();
    if (line < 0) {
        delegate->spinItemsView->hideWinShadow();
        if (!delegate->gamble->isOpen()) delegate->spinItemsView->showAllWinAnimation();
    } else {
        delegate->spinItemsView->showWinShadow(line);
        if (!delegate->gamble->isOpen()) celebrate(line);  // a game on the table hides the reels
    }
    delegate->lineView->showTwinkleLine();
}

// The lines go round until the next spin; each is heard in the first round only, and never under a page.
void SlotsFlowShowWinLines::celebrate(int line) {
    delegate->spinItemsView->showWinningItemAnimation(line);
    if (!delegate->workflow.checkCanPlay() || !heardLines_.insert(line).second) return;
    delegate->spinItemsView->playWinningLineSound(line);
}

}  // namespace slots
