/*
 * Moves the top and bottom bars vertically, either at once or by actions that run side by side.
 * hideBars() sets up the starting position for slideBarsIn(), and slideBarsOut() is the way back
 * out.
 */
#include "Slots/App/View/Base/SlotsBarAnimations.h"

#include "Slots/App/View/Base/SlotsBaseGameView.h"
#include "Slots/App/View/Public/BottomBar.h"
#include "Slots/App/View/Public/TopBar.h"

namespace slots {
namespace {

// Reads x when the action is created and keeps it as the target, so that the bar moves just in
// height.
Ref<Action> moveToY(const Node& bar, double seconds, float height, Ease ease = {}) {
    return act::moveTo(seconds, {bar.position().x, height}, ease);
}

}  // namespace

void hideBars(SlotsBaseGameView& gameView, float bottomBarY) {
    gameView.topBar->setY(TOP_BAR_HIDDEN_Y);
    gameView.bottomBar->setY(bottomBarY);
}

void slideBarsOut(SlotsBaseGameView& gameView, double seconds, float topBarY) {
    gameView.topBar->run(moveToY(*gameView.topBar, seconds, topBarY));
    gameView.bottomBar->run(moveToY(*gameView.bottomBar, seconds, BOTTOM_BAR_HIDDEN_Y));
}

void slideBarsIn(SlotsBaseGameView& gameView, double seconds, Ease topBarEase, Ease bottomBarEase) {
    gameView.topBar->run(moveToY(*gameView.topBar, seconds, 0, topBarEase));
    gameView.bottomBar->run(moveToY(*gameView.bottomBar, seconds, 0, bottomBarEase));
}

}  // namespace slots
