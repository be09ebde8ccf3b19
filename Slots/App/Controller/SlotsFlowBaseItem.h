#pragma once

#include <string>

#include "Common/Prelude.h"

namespace slots {

// When a queued function or widget has its turn.
struct StepOptions {
    std::string name = "base";  // one of SlotsStep where others look for it
    int sort = 0;
    double delay = 0;         // seconds
    double duration = 0;      // functions only: seconds that the step stays after the call
    bool isBlocking = false;  // functions only: a widget always blocks
};

// One step of a flow queue.
class SlotsFlowBaseItem : public std::enable_shared_from_this<SlotsFlowBaseItem> {
  public:
    virtual ~SlotsFlowBaseItem() = default;
    virtual void init() {}

    // Called once a tick while no blocking step with a lower key is queued.
    virtual void update(double dt) {
        delayTime -= dt;
        if (delayTime <= 0) isOver = true;
    }
    // Called when the result queue removes the step before its end.
    virtual void cleanup() {}
    // Called when the queue takes the ended step out, right before the next one begins.
    virtual void onDequeued() {}

    int flowSort = 0;          // queue key, a lower one runs first
    bool pauseFlow = true;     // holds back later steps, and the next spin, while queued
    bool isMomentary = false;  // blocks too briefly for the spin button to be disabled
    bool isOver = false;       // the queue takes the step out at its next walk
    double delayTime = 2.0;
    std::string name = "base";
    SoundHandle soundHandle;  // while the step is queued: silence, softer music
};

// A step that knows the owner of its queue: the game view for result steps, the reel grid for spin steps.
template <class Owner>
class SlotsFlowItemOf : public SlotsFlowBaseItem {
  public:
    Owner* delegate = nullptr;  // set when the step is added; the owner outlives its queue
};

class SlotsBaseGameView;
class SlotsSpinItemsWidget;

using SlotsResultFlowItem = SlotsFlowItemOf<SlotsBaseGameView>;
using SlotsReelFlowItem = SlotsFlowItemOf<SlotsSpinItemsWidget>;

}  // namespace slots
