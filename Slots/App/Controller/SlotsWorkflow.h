#pragma once

#include <functional>
#include <string_view>

#include "Slots/App/Controller/FlowQueue.h"

namespace slots {

class PushedWidget;
class SlotsFlowPushEffectItem;
struct FlyWinNumber;

// Queue of the steps of the game view, mostly what follows a spin. Paused while the reels spin.
class SlotsWorkflow : public FlowQueue<SlotsBaseGameView> {
  public:
    using FlowQueue::FlowQueue;

    void addHandlerFlow(const StepOptions& options, std::function<void()> handler);
    // Delays all steps with a higher key. The seconds count from this call on, even if other steps run first.
    void addPause(int sort, double seconds);
    // Shows a widget as a blocking step.
    Ref<SlotsFlowPushEffectItem> addPushFlow(const StepOptions& options,
                                             std::function<Ref<PushedWidget>()> make);
    // Whether a widget of addPushFlow() is on screen.
    bool isShowingPage() const;
    void addFlyWinNumberFlow(const FlyWinNumber& number);
    // Whether steps are accepted and none blocks, apart from momentary ones.
    bool canPlaySoon() const;

    // The next four functions call cleanup() of each removed step, which may queue new ones.
    void popFlow();
    void removeFlowsByName(std::string_view name);
    void removeAllFlows();
    // Removes all steps and prevents further spins.
    void end();
};

}  // namespace slots
