#include "Slots/App/View/Base/SlotsFreeSpinChoice.h"

#include <utility>

#include "Common/Messages.h"
#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/StateManager/SlotsBaseStateManager.h"
#include "host/HostEvents.h"
#include "host/service/CommandDesk.h"

namespace slots {

void SlotsFreeSpinChoice::init() {
    listen<SlotsSelectFreespinTypeMessage>(app().notificationCenter,
                                           [this](const auto&) { end(Answer::Accepted); });
    listen<host::GameServiceErrorOrSuccessResponseMessage>(host::events(), [this](const auto& result) {
        if (result.command != "betfreegame" || result.succeeded) return;
        end(result.errorCode == host::CommandDesk::NO_ANSWER ? Answer::None : Answer::Refused);
    });
}

void SlotsFreeSpinChoice::send(int choice) {
    choice_ = choice;
    isAwaited_ = true;
    ask();
}

void SlotsFreeSpinChoice::ask() {
    constexpr double PATIENCE = 5;
    reminder_.stop();
    reminder_ = after(PATIENCE, [this] { ask(); });
    state().slotsCommand.selectFreespinType(choice_);
}

void SlotsFreeSpinChoice::end(Answer answer) {
    if (!std::exchange(isAwaited_, false)) return;
    reminder_.stop();
    onAnswer_(answer);
}

}  // namespace slots
