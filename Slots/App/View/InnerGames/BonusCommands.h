#pragma once

#include <functional>

#include "Common/Prelude.h"

namespace slots::BonusCommands {

// Calls f, while the page is on screen, when the server refuses a command of a bonus game.
void onFailure(Node& page, std::function<void()> f);

}  // namespace slots::BonusCommands
