#include "Slots/App/View/Public/BottomBar.h"

#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/StateManager/SlotsBaseStateManager.h"
#include "Slots/App/SlotsConfig.h"
#include "host/HostEvents.h"

namespace slots {

void BottomBar::init() {
    listen<host::SlotsScriptSpinTestMessage>(
        host::events(), [this](const auto& message) { onSlotsScriptSpinTestMessage(message.result); });
}

void BottomBar::onSlotsScriptSpinTestMessage(const std::string& wanted) {
    const auto outcome = SlotsSpinTestValue(wanted);
    if (!outcome.empty()) spinWithOutcome(outcome);
}

void BottomBar::spinWithOutcome(const std::vector<int>& outcome) {
    state().forcedOutcome = outcome;
    startSpin();
    state().forcedOutcome.clear();  // also if the spin couldn't start
}

}  // namespace slots
