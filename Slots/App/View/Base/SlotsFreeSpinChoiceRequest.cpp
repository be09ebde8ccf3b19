#include "Slots/App/View/Base/SlotsFreeSpinChoiceRequest.h"

#include "Common/Messages.h"
#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/StateManager/SlotsBaseStateManager.h"
#include "host/HostEvents.h"

namespace slots {

void SlotsFreeSpinChoice::init() {
    listen<SlotsSelectFreespinTypeMessage>(app().notificationCenter, [this](const auto&) { end(true); });
    listen<host::GameServiceErrorOrSuccessResponseMessage>(host::events(), [this](const auto& result) {
        if (result.command == "betfreegame" && !result.succeeded) end(false);
    });
}

void SlotsFreeSpinChoice::send(int choice) {
    ++awaited_;
    state().slotsCommand.selectFreespinType(choice);
}

void SlotsFreeSpinChoice::end(bool isAccepted) {
    if (awaited_ == 0 || --awaited_ > 0) return;
    const auto& tell = isAccepted ? onAccepted_ : onRefused_;
    tell();
}

void SlotsFreeSpinChoice::enterRoomAnew() {
    host::events().post(host::GameBaseSceneNeedReenterRoom{});
}

}  // namespace slots
