#include "Slots/App/Controller/ResultFlowItem/SlotsFlowClaimUserJackpotItem.h"

#include "Common/Messages.h"
#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsControl.h"
#include "Slots/App/Controller/StateManager/SlotsBaseStateManager.h"
#include "Slots/App/View/Base/Farm/SlotsFarmUserJackpotSprite.h"
#include "Slots/App/View/Base/SlotsBaseGameView.h"
#include "host/HostEvents.h"

namespace slots {

SlotsFlowClaimUserJackpotItem::SlotsFlowClaimUserJackpotItem(SlotsFarmUserJackpotSprite& crop) : crop_(crop) {
    name = "ClaimUserJackpot";
    flowSort = SlotsWorkflowSort::ShowWinLines;
    delayTime = 0;
}

void SlotsFlowClaimUserJackpotItem::init() {
    subscriptions_.push_back(app().notificationCenter.on<ClaimUserJackpotMessage>(
        [this](const auto& message) { getClaimResult(message.jackpotBonus, message.nextJackpotType); }));
    subscriptions_.push_back(
        host::events().on<host::GameServiceErrorOrSuccessResponseMessage>([this](const auto& result) {
            if (result.command == "claimuserjackpot" && !result.succeeded) endFlow();
        }));
}

void SlotsFlowClaimUserJackpotItem::update(double) {
    if (!std::exchange(start_, true)) app().stateManager->slotsCommand.claimUserJackpot();
}

void SlotsFlowClaimUserJackpotItem::getClaimResult(Chips bonus, int nextType) {
    crop_.claimCrops(bonus, nextType);
    delegate->control->setDelayAddingChips("userJack", bonus);
}

void SlotsFlowClaimUserJackpotItem::endFlow() {
    isOver = true;
    cleanup();
}

void SlotsFlowClaimUserJackpotItem::cleanup() {
    crop_.endClaim();
    subscriptions_.clear();
}

}  // namespace slots
