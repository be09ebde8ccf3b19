#pragma once

#include <functional>

#include "engine/widgets/Button.h"
#include "engine/widgets/Label.h"
#include "host/StoreTab.h"

namespace host {

// Disables a control until its offer is available again. Until then the label shows the remaining time.
void disableUntilReady(engine::Node& control, engine::Label& label, std::function<int()> secondsLeft);
// Disables a control that opens a tab of the store while all packs of that tab are sold out for today.
void disableWhileSoldOut(engine::Node& control, engine::Label& label, StoreTab tab);

}  // namespace host
