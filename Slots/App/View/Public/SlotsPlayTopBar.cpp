#include "Slots/App/View/Public/SlotsPlayTopBar.h"

#include <utility>

#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/StateManager/SlotsBaseStateManager.h"
#include "Slots/App/Edition.h"

namespace slots {

void SlotsPlayTopBar::onBack() {
    if (!std::exchange(hasLeaveRoom_, true)) edition().leaveMachine(state().roomName());
}

}  // namespace slots
