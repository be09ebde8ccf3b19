#pragma once

#include <functional>
#include <optional>
#include <vector>

#include "engine/scene/Action.h"
#include "engine/scene/Node.h"
#include "engine/scene/Timers.h"

namespace engine {

struct Node::Extras {
    struct RunningAction {
        Ref<Action> action;
        int tag;
        unsigned startTick;  // tick of its start; the first step is in the next one
        bool started = false;
        bool ended = false;
    };

    std::vector<RunningAction> actions;
    bool isSteppingActions = false;  // if so, ended actions are marked, not erased
    Timers timers;
    std::vector<Subscription> subscriptions;

    bool touchEnabled = false;
    bool costly = false;
    bool changesPage = false;
    std::optional<Size> touchSize;
    Point touchShift;
    TouchHandler touch;
    std::function<void()> tap;
    KeyHandler key;
};

}  // namespace engine
