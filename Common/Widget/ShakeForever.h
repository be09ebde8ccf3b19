#pragma once

#include "Common/Prelude.h"

namespace slots {

// Trembles without end, there and back; whoever stops it puts the node back to its place.
inline Ref<Action> shakeForever(Point by, double secondsEachWay) {
    return act::forever(
        act::sequence({act::moveBy(secondsEachWay, by), act::moveBy(secondsEachWay, by * -1)}));
}

}  // namespace slots
