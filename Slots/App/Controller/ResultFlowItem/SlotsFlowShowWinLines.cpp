#include "Slots/App/Controller/ResultFlowItem/SlotsFlowShowWinLines.h"

#include <algorithm>

#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsControl.h"
#include "Slots/App/Controller/SlotsResourceManager.h"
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
        delegate->isFreeSpin() || delegate->bottomBar->isAutoSpin || state().hasNewFreeSpins();
    if (!std::exchange(hasCelebrated_, true)) {
        // Bonus symbols are about to take the stage: they need the light.
        if (!isShortShow && !state().hasBonusGame())
            delegate->spinItemsView->showWinShadow(state().lineResults.winningLines());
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
    const int line = state().lineResults.changeDrawingWinLine();
    if (line < 0) {
        delegate->spinItemsView->show->end();
        if (!delegate->gamble->isOpen()) delegate->spinItemsView->showAllWinAnimation();
    } else {
        delegate->spinItemsView->showWinShadow({line});
        if (!delegate->gamble->isOpen()) celebrate(line);  // a game on the table hides the reels
    }
    delegate->lineView->showTwinkleLine();
}

// The lines go round until the next spin; each is heard in the first round only, and never under a page.
void SlotsFlowShowWinLines::celebrate(int line) {
    delegate->spinItemsView->showWinningItemAnimation(line);
    if (!delegate->workflow.checkCanPlay() || !heardLines_.insert(line).second) return;
    playVoice(line);
}

// The first symbol speaks, where the machine gives it a voice, else the wild in the line.
void SlotsFlowShowWinLines::playVoice(int line) {
    std::vector<int> symbols;
    const auto& reels = *delegate->spinItemsView;
    for (const Cell cell : reels.cellsOnLines({line})) symbols.push_back(reels.item(cell)->itemId);
    if (symbols.empty()) return;
    const std::string voice = "SlotsAudio_animation" + std::to_string(symbols.front());
    if (resources().hasSound(voice)) {
        playSound(voice);
    } else if (std::ranges::count(symbols, reels.config().wildElementId) > 0) {
        playSound("SlotsAudio_wild");
    }
}

}  // namespace slots
