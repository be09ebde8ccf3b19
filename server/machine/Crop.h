#pragma once

#include "server/Protocol.h"

namespace server::crop {

inline constexpr int RIPE = 100;  // percent
inline constexpr int GROWTH = 2;  // percent a paid spin
inline constexpr int SPINS = RIPE / GROWTH;
inline constexpr int KINDS = 6;

// A ripe crop pays the average stake that it grew on, once for the first kind, six times for the last.
inline Chips worth(Chips stakes, int kind) {
    return stakes / SPINS * (kind + 1);
}

inline constexpr double RETURN = (KINDS + 1) / 2.0 / SPINS;

}  // namespace server::crop
