#pragma once

#include "Common/Prelude.h"

namespace slots {

constexpr float SHAKE_DISTANCE = 20;

// Moves a node up and down `times` times, and back to where it started.
inline Ref<Action> shakeVertically(int times) {
    const auto move = [](double seconds, float by) {
        return act::moveBy(seconds, {0, by}, Ease::expoInOut());
    };
    return act::repeat(times, act::sequence({move(0.05, SHAKE_DISTANCE), move(0.1, -2 * SHAKE_DISTANCE),
                                             move(0.05, SHAKE_DISTANCE)}));
}

}  // namespace slots
