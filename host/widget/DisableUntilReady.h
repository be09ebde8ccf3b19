#pragma once

#include <functional>

#include "engine/widgets/Button.h"
#include "engine/widgets/Label.h"
#include "host/StoreTab.h"

namespace host {

// A control to something that comes again later: until then it rests, and the label on it count the time
// down.
void disableUntilReady(engine::Node& control, engine::Label& label, std::function<int()> secondsLeft);
// A control to a tab of the store, which may have been emptied for today.
void disableWhileSoldOut(engine::Node& control, engine::Label& label, StoreTab tab);

}  // namespace host
