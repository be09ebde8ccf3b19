#pragma once

#include <string>

#include "Common/Prelude.h"

namespace slots {

// What so many stakes are worth in a bonus game: it is played at the stake that won it.
Chips prizeOf(Chips stakes);
// 99,999 at most in full, then 150K or 22.5M: there is little room.
std::string prizeText(Chips chips);

}  // namespace slots
