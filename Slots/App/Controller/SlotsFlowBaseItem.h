#pragma once

#include <string>
#include <utility>

#include "Common/Prelude.h"

namespace slots {

// Name, order and timing of a queued step.
struct StepOptions {
    std::string name = "base";  // by which other code can find the step
    int sort = 0;
    double delay = 0;         // seconds
    double duration = 0;      // functions only: seconds that the step stays after the call
    bool isBlocking = false;  // not for widgets, which always block
};

// A step of a flow queue.
class SlotsFlowBaseItem : public std::enable_shared_from_this<SlotsFlowBaseItem> {
  public:
    SlotsFlowBaseItem() = default;
    explicit SlotsFlowBaseItem(const StepOptions& options)
        : flowSort(options.sort),
          pauseFlow(options.isBlocking),
          delayTime(options.delay),
          name(options.name) {}
    virtual ~SlotsFlowBaseItem() = default;
    virtual void init() {}

    // Called in each tick in which the queue runs and no step before this one blocks.
    virtual void update(double dt) {
        delayTime -= dt;
        if (delayTime <= 0 && !std::exchange(hasStarted_, true)) start();
    }
    // Called when the step is removed from the result queue early.
    virtual void cleanup() {}
    // Called when the queue removes the ended step, before it updates the next one.
    virtual void onDequeued() {}

    int flowSort = 0;          // queue key; the lowest runs first
    bool pauseFlow = true;     // blocks later steps and the next spin while queued
    bool isMomentary = false;  // blocks without disabling the spin button
    bool isOver = false;       // the queue removes the step in its next update
    double delayTime = 2.0;
    std::string name = "base";
    SoundHandle soundHandle;  // changes the music while the step is queued

  protected:
    // Called once, when the delay has passed.
    virtual void start() { isOver = true; }

  private:
    bool hasStarted_ = false;
};

// A step that has access to the owner of its queue: the game view for result steps, the reel grid for reel
// steps.
template <class Owner>
class SlotsFlowItemOf : public SlotsFlowBaseItem {
  public:
    using SlotsFlowBaseItem::SlotsFlowBaseItem;

    Owner* delegate = nullptr;  // set when the step is added; the owner outlives its queue
};

class SlotsBaseGameView;
class SlotsSpinItemsWidget;

using SlotsResultFlowItem = SlotsFlowItemOf<SlotsBaseGameView>;
using SlotsReelFlowItem = SlotsFlowItemOf<SlotsSpinItemsWidget>;

}  // namespace slots
