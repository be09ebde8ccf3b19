#pragma once

#include <functional>

#include "engine/widgets/Button.h"
#include "engine/widgets/Label.h"
#include "host/StoreTab.h"

namespace host {

// A way to something that comes again later: until then it rests, and the words on it count the time down.
void restUntilReady(engine::Node& way, engine::Label& words, std::function<int()> secondsLeft);
// A way to a tab of the store, which may have been emptied for today.
void restWhileEmpty(engine::Node& way, engine::Label& words, StoreTab tab);

}  // namespace host
