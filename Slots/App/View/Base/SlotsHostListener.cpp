#include "Slots/App/View/Base/SlotsHostListener.h"

#include "Common/GameLog.h"
#include "Common/GlobalConfig.h"
#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsGameDataManager.h"
#include "Slots/App/Controller/StateManager/SlotsBaseStateManager.h"
#include "Slots/App/Edition.h"
#include "Slots/App/View/Base/SlotsBaseGameView.h"
#include "Slots/App/View/Base/SlotsSpinItemsWidget.h"
#include "Slots/App/View/Effect/SlotsGiftFlights.h"
#include "Slots/App/View/Public/BottomBar.h"
#include "Slots/App/View/Public/SlotsChipNeeded.h"
#include "Slots/App/View/Public/SlotsJackpotTicker.h"
#include "Slots/App/View/Public/SlotsRoomJackpotSprite.h"
#include "Slots/App/View/Public/TopBar.h"
#include "host/HostEvents.h"

namespace slots {

void SlotsHostListener::init() {
    MessageHub& events = host::events();
    listen<host::EffectEvent>(events, [this](const host::EffectEvent& event) {
        if (event.name == "onSlotsShowFlyingNumber") delegate_.showWinNumberFly();
    });
    listen<host::GameServiceErrorOrSuccessResponseMessage>(
        events, [this](const auto& result) { receiveErrorOrSuccessMessage(result); });
    listen<host::UpdateFestivalGiftMessage>(
        events, [this](const auto&) { SlotsGiftFlights::receiveFestivalGift(delegate_); });
    listen<host::HallLeaderboardUpdateSelfStar>(
        events, [this](const auto&) { SlotsGiftFlights::receiveLuckyStar(delegate_); });
    listen<host::SlotsReceiveJackpot>(
        events, [this](const auto& jackpot) { receiveSomeoneWinJackpotMessage(jackpot); });
}

void SlotsHostListener::receiveErrorOrSuccessMessage(
    const host::GameServiceErrorOrSuccessResponseMessage& result) {
    if (result.succeeded) return;
    if (result.command == "spin") handleRefusedSpin(result);
    if (result.command == "claimuserjackpot") delegate_.topBar->chips->setPauseAddingChips(false);
}

void SlotsHostListener::handleRefusedSpin(const host::GameServiceErrorOrSuccessResponseMessage& result) {
    const bool offersChips = edition().offersChipsWhenRefused() && result.errorCode == NOT_ENOUGH_CHIPS;
    if (offersChips)
        delegate_.openPage(create<SlotsChipNeeded>(gameData().getChips(), state().getTotalBet()));
    // Gives back the free spin that the failed request had used up. If chips were missing, the server had
    // taken it for a paid spin: the free spins are over, and there is nothing to give back.
    if (delegate_.isFreeSpin() && result.errorCode != NOT_ENOUGH_CHIPS) {
        state().refundFreeSpin();
        delegate_.bottomBar->refreshFreeSpinCount();
    }
    delegate_.spinItemsView->receiveSpinError(!offersChips);
    printSpinErrorLog("[ recieve extension message: {}]", result.errorMessage);
    edition().logRefusedSpin();
}

// Lets the jackpots on the screen present their own winners, and announces other winners in the ticker.
void SlotsHostListener::receiveSomeoneWinJackpotMessage(const host::SlotsReceiveJackpot& winner) {
    const SlotsMachineInfo* machine = gameData().getMachineInfoById(winner.machineId);
    if (delegate_.jackpotNode && machine && machine->machineName == state().roomName()) {
        delegate_.jackpotNode->winJackpot(winner);
    } else {
        delegate_.jackpotWinnerWidget->announce(winner);
    }
}

}  // namespace slots
