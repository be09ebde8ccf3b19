#pragma once

#include "server/machine/Bet.h"

namespace server {

enum class WinSize { Plain, Big, Mega };

// Returns how a win is celebrated, by its ratio to the total bet.
inline WinSize winSize(Chips win, const Bet& bet) {
    if (win >= 25 * bet.total) return WinSize::Mega;
    return win >= 10 * bet.total ? WinSize::Big : WinSize::Plain;
}

}  // namespace server
