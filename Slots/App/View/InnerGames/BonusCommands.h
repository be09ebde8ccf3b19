#pragma once

#include <functional>

#include "Common/Prelude.h"

namespace slots::BonusCommands {

// Calls `f` when a command of a bonus game fails while the page is on the screen.
void onFailure(Node& page, std::function<void()> f);

}  // namespace slots::BonusCommands
