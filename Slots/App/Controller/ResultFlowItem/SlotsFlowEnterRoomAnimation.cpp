#include "Slots/App/Controller/ResultFlowItem/SlotsFlowEnterRoomAnimation.h"

#include "Slots/App/View/Base/SlotsBaseGameView.h"
#include "Slots/App/View/Public/SlotsJackpotTicker.h"

namespace slots {

SlotsFlowEnterRoomAnimation::SlotsFlowEnterRoomAnimation() {
    name = SlotsStep::EnterRoom;
    flowSort = SlotsWorkflowSort::EnterRoom;
    delayTime = 0;
}

void SlotsFlowEnterRoomAnimation::start() {
    delegate->showEnterRoomAnimation(
        std::static_pointer_cast<SlotsFlowEnterRoomAnimation>(shared_from_this()));
}

void SlotsFlowEnterRoomAnimation::endFlow() {
    if (std::exchange(isOver, true)) return;
    delegate->moveInPlayerView();
    delegate->jackpotWinnerWidget->setVisible(true);
}

}  // namespace slots
