#pragma once

#include "Common/Prelude.h"

namespace slots {

// Throws a node up and down so many times; it ends where it was.
inline Ref<Action> quake(int times) {
    const auto move = [](double seconds, float by) {
        return act::moveBy(seconds, {0, by}, Ease::expoInOut());
    };
    return act::repeat(times, act::sequence({move(0.05, 20), move(0.1, -40), move(0.05, 20)}));
}

}  // namespace slots
