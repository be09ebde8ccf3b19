/*
 * Takes the two bars off the screen and returns them to y = 0. The top bar is also made invisible
 * while it is away, so placeBarsAway() and sendBarsAway() both need bringBarsBack() afterwards, as
 * a new y alone would not show it.
 */
#include "Slots/App/View/Base/SlotsBarMoves.h"

#include "Slots/App/View/Base/SlotsBaseGameView.h"
#include "Slots/App/View/Public/BottomBar.h"
#include "Slots/App/View/Public/TopBar.h"

namespace slots {
namespace {

constexpr float BOTTOM_BAR_LEAVES = -250;

Ref<Action> moveToHeight(const Node& bar, double seconds, float height, Ease ease = {}) {
    return act::moveTo(seconds, {bar.position().x, height}, ease);
}

}  // namespace

void placeBarsAway(SlotsBaseGameView& gameView) {
    gameView.topBar->setY(TOP_BAR_LEAVES);
    gameView.topBar->setVisible(false);  // its lower edge would still be seen
    gameView.bottomBar->setY(BOTTOM_BAR_LEAVES);
}

void sendBarsAway(SlotsBaseGameView& gameView, double seconds, float topBarLeaves) {
    TopBar& topBar = *gameView.topBar;
    // Hides the bar after the slide, not at its start. The action runs on the same bar that the
    // lambda refers to.
    topBar.run(act::sequence(
        {moveToHeight(topBar, seconds, topBarLeaves), act::call([&topBar] { topBar.setVisible(false); })}));
    gameView.bottomBar->run(moveToHeight(*gameView.bottomBar, seconds, BOTTOM_BAR_LEAVES));
}

void bringBarsBack(SlotsBaseGameView& gameView, double seconds, Ease topBarEase, Ease bottomBarEase) {
    gameView.topBar->setVisible(true);
    gameView.topBar->run(moveToHeight(*gameView.topBar, seconds, 0, topBarEase));
    gameView.bottomBar->run(moveToHeight(*gameView.bottomBar, seconds, 0, bottomBarEase));
}

}  // namespace slots
