#pragma once

#include "engine/scene/Action.h"

namespace host {

// Moves a node along a curve that ends exactly at the end point.
struct SlotsBoomBugsAction {
    static engine::Ref<engine::Action> createInScript(double seconds, engine::Point end,
                                                      engine::Point control1, engine::Point control2,
                                                      engine::Ease ease = {}) {
        return engine::act::bezierTo(seconds, control1, control2, end, ease);
    }
};

}  // namespace host
