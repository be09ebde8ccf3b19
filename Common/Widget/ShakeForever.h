#pragma once

#include "Common/Prelude.h"

namespace slots {

// Moves a node back and forth without end. The caller must restore the node's position after stopping it.
inline Ref<Action> shakeForever(Point by, double secondsEachWay) {
    return act::forever(
        act::sequence({act::moveBy(secondsEachWay, by), act::moveBy(secondsEachWay, by * -1)}));
}

}  // namespace slots
