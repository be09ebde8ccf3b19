#include "Slots/App/View/Public/BottomBar.h"

#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/StateManager/SlotsBaseStateManager.h"
#include "Slots/App/SlotsConfig.h"
#include "host/HostEvents.h"

namespace slots {

void BottomBar::init() {
    listen<host::SlotsScriptSpinTestMessage>(host::events(), [this](const auto& event) {
        const auto stops = SlotsSpinTestValue(event.result);
        if (!stops.empty()) spinFor(stops);
    });
}

void BottomBar::spinFor(const std::vector<int>& stops) {
    state().wantedStops = stops;
    startSpin();
    state().wantedStops.clear();  // a spin that may not start leaves no wish behind
}

Rect BottomBar::placeInWorld(const Node& field) {
    const Rect box = field.box();
    const Point low = field.parent()->toWorld({box.x, box.y});
    const Point high = field.parent()->toWorld({box.x + box.width, box.y + box.height});
    return {low.x, low.y, high.x - low.x, high.y - low.y};
}

}  // namespace slots
