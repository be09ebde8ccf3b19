#pragma once

#include <functional>
#include <string_view>

#include "Slots/App/Controller/FlowQueue.h"

namespace slots {

class PushedWidget;
class SlotsFlowPushEffectItem;
struct FlyWinNumber;

// The result queue of the game view: everything that follows a spin. Stands still while the reels spin.
class SlotsWorkflow : public FlowQueue<SlotsBaseGameView> {
  public:
    using FlowQueue::FlowQueue;

    void addHandlerFlow(const StepOptions& plan, std::function<void()> handler);
    // Whatever comes later in the order waits so long, from now on and not from the pause's turn.
    void addPause(int sort, double seconds);
    // Shows a widget as a blocking step.
    Ref<SlotsFlowPushEffectItem> addPushFlow(const StepOptions& plan,
                                             std::function<Ref<PushedWidget>()> make);
    bool isShowingPage() const;  // such a widget is open
    void addFlyWinNumberFlow(const FlyWinNumber& number);
    // Like checkCanPlay(), but ignores momentary steps.
    bool canPlaySoon() const;

    // These call the steps' cleanup, which may queue new ones.
    void popFlow();
    void removeFlowsByName(std::string_view name);
    void removeAllFlows();
    // The machine plays no more: whatever still comes is dropped, and no spin can start.
    void end();
};

}  // namespace slots
