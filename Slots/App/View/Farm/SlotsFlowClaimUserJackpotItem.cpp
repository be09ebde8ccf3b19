/*
 * Sends the claim for the player's jackpot as a flow step and tracks how it turns out. init
 * listens for both outcomes before start sends the command. A claim message goes to the show
 * callback and leaves the step open until endFlow is called, whereas a failed response ends the
 * step here.
 */
#include "Slots/App/View/Farm/SlotsFlowClaimUserJackpotItem.h"

#include "Common/Messages.h"
#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/StateManager/SlotsBaseStateManager.h"
#include "host/HostEvents.h"

namespace slots {

SlotsFlowClaimUserJackpotItem::SlotsFlowClaimUserJackpotItem(Show show, std::function<void()> onEnd)
    : show_(std::move(show)), onEnd_(std::move(onEnd)) {
    name = "ClaimUserJackpot";
    flowSort = SlotsWorkflowSort::ShowWinLines;
    delayTime = 0;
}

void SlotsFlowClaimUserJackpotItem::init() {
    subscriptions_.push_back(app().notificationCenter.on<ClaimUserJackpotMessage>(
        [this](const auto& message) { show_(message.jackpotBonus, message.nextJackpotType); }));
    subscriptions_.push_back(
        host::events().on<host::GameServiceErrorOrSuccessResponseMessage>([this](const auto& result) {
            // The event covers other commands too, so the name is compared first. Success is
            // ignored here because ClaimUserJackpotMessage brings the bonus to show.
            if (result.command == "claimuserjackpot" && !result.succeeded) endFlow();
        }));
}

void SlotsFlowClaimUserJackpotItem::start() {
    app().stateManager->slotsCommand.claimUserJackpot();
}

void SlotsFlowClaimUserJackpotItem::endFlow() {
    isOver = true;
    cleanup();
}

void SlotsFlowClaimUserJackpotItem::cleanup() {
    onEnd_();
    subscriptions_.clear();
}

}  // namespace slots
