#include "Slots/App/View/Base/SlotsFreeSpinChoiceRequest.h"

#include "Common/Messages.h"
#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/StateManager/SlotsBaseStateManager.h"
#include "host/HostEvents.h"

namespace slots {

void SlotsFreeSpinChoiceRequest::init() {
    listen<SlotsSelectFreespinTypeMessage>(app().notificationCenter,
                                           [this](const auto&) { handleResponse(true); });
    listen<host::GameServiceErrorOrSuccessResponseMessage>(host::events(), [this](const auto& result) {
        if (result.command == "betfreegame" && !result.succeeded) handleResponse(false);
    });
}

void SlotsFreeSpinChoiceRequest::send(int choice) {
    ++pendingResponses_;
    state().slotsCommand.selectFreespinType(choice);
}

void SlotsFreeSpinChoiceRequest::handleResponse(bool isAccepted) {
    if (pendingResponses_ == 0 || --pendingResponses_ > 0) return;
    const auto& callback = isAccepted ? onAccepted_ : onRefused_;
    callback();
}

void SlotsFreeSpinChoiceRequest::reenterRoom() {
    host::events().post(host::GameBaseSceneNeedReenterRoom{});
}

}  // namespace slots
