#pragma once

#include <optional>
#include <vector>

#include "server/machine/MachineRules.h"

namespace server {

inline constexpr double JACKPOT_RTP = 0.02;  // share of high bets that jackpots pay back

// Plays a paid spin that may win one of the machine's room jackpots, if the bet is high enough for it.
// `values` are the current jackpots, lowest first. A jackpot comes with a line that wins on all reels.
// Returns the index of the jackpot won; `spin` does not include its value.
std::optional<std::size_t> playSpinWithJackpots(const SpinContext& context, int playerLevel,
                                                const std::vector<Chips>& values, Spin& spin);

}  // namespace server
