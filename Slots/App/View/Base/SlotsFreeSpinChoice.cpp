#include "Slots/App/View/Base/SlotsFreeSpinChoice.h"

#include <utility>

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
    isAwaited_ = true;
    state().slotsCommand.selectFreespinType(choice);
}

void SlotsFreeSpinChoice::end(bool isAccepted) {
    if (std::exchange(isAwaited_, false)) onAnswer_(isAccepted);
}

}  // namespace slots
