#include "Slots/App/View/Base/SlotsBarAnimations.h"

#include "Slots/App/View/Base/SlotsBaseGameView.h"
#include "Slots/App/View/Public/BottomBar.h"
#include "Slots/App/View/Public/TopBar.h"

namespace slots {
namespace {

Ref<Action> moveToHeight(const Node& bar, double seconds, float height, Ease ease = {}) {
    return act::moveTo(seconds, {bar.position().x, height}, ease);
}

}  // namespace

void placeBarsAway(SlotsBaseGameView& gameView, float bottomBarLeaves) {
    gameView.topBar->setY(TOP_BAR_LEAVES);
    gameView.bottomBar->setY(bottomBarLeaves);
}

void sendBarsAway(SlotsBaseGameView& gameView, double seconds, float topBarLeaves) {
    gameView.topBar->run(moveToHeight(*gameView.topBar, seconds, topBarLeaves));
    gameView.bottomBar->run(moveToHeight(*gameView.bottomBar, seconds, BOTTOM_BAR_LEAVES));
}

void bringBarsBack(SlotsBaseGameView& gameView, double seconds, Ease topBarEase, Ease bottomBarEase) {
    gameView.topBar->run(moveToHeight(*gameView.topBar, seconds, 0, topBarEase));
    gameView.bottomBar->run(moveToHeight(*gameView.bottomBar, seconds, 0, bottomBarEase));
}

}  // namespace slots
