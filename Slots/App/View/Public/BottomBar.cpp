#include "Slots/App/View/Public/BottomBar.h"

#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/StateManager/SlotsBaseStateManager.h"
#include "Slots/App/SlotsConfig.h"
#include "host/HostEvents.h"

namespace slots {

void BottomBar::init() {
    listen<host::SlotsScriptSpinTestMessage>(host::events(), [this](const auto& event) {
        state().wantedStops = SlotsSpinTestValue(event.result);
        if (!state().wantedStops.empty()) startSpin();
    });
}

}  // namespace slots
