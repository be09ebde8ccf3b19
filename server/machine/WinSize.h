#pragma once

#include "server/machine/Bet.h"

namespace server {

enum class WinSize { Plain, Big, Mega };

// How a win is celebrated: by how many stakes it is worth.
inline WinSize winSize(Chips win, const Stake& stake) {
    if (win >= 25 * stake.total) return WinSize::Mega;
    return win >= 10 * stake.total ? WinSize::Big : WinSize::Plain;
}

}  // namespace server
