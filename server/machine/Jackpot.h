#pragma once

#include <optional>
#include <vector>

#include "server/machine/MachineRules.h"

namespace server {

inline constexpr double JACKPOT_RTP = 0.02;  // share of high stakes that comes back through jackpots

// Plays a paid spin, with its chance at each of the machine's room jackpots that the stake is high enough
// for. They are worth `values` now, lowest first. A jackpot comes with one symbol from the first reel to the
// last. Returns which one was won; its value is not in the spin.
std::optional<std::size_t> playSpinWithJackpots(const SpinContext& context, int playerLevel,
                                                const std::vector<Chips>& values, Spin& spin);

}  // namespace server
