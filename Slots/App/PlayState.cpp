#include "Slots/App/PlayState.h"

#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/StateManager/SlotsBaseStateManager.h"
#include "Slots/App/View/Base/SlotsBaseGameView.h"
#include "Slots/App/View/Public/TopBar.h"
#include "Slots/App/View/Tournament/SlotsTournamentBottomBar.h"

namespace slots {

std::optional<PlayState> playState() {
    const auto state = hasApp() ? app().stateManager : nullptr;
    const auto view = state ? state->gameView.lock() : nullptr;
    if (!view || !view->running()) return {};

    PlayState now;
    now.room = state->roomName();
    if (view->topBar) {
        now.shownChips = view->topBar->chips->shown();
        now.heldChips = view->topBar->chips->heldBack();
    }
    if (const auto* bar = dynamic_cast<const SlotsTournamentBottomBar*>(view->bottomBar.get())) {
        now.credits = bar->shownCredits();
        now.score = bar->shownScore();
    }
    now.bet = state->betSelection.bet();
    now.lines = state->getLineCount();
    now.totalBet = state->getTotalBet();
    now.spinning = view->isSpinning();
    now.canPlay = view->checkCanPlay();
    now.freeSpins = state->freeSpinCount();
    now.win = state->win();
    for (const auto& step : view->workflow.flowItemsList()) {
        if (step->pauseFlow) now.blockingSteps.push_back(step->name);
    }
    return now;
}

}  // namespace slots
