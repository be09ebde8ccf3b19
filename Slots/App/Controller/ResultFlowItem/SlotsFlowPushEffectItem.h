#pragma once

#include <functional>

#include "Slots/App/Controller/SlotsFlowBaseItem.h"
#include "Slots/App/SlotsConfig.h"
#include "Slots/App/View/Base/PushedWidget.h"

namespace slots {

// Shows a widget as a blocking step:
//
//     view.workflow.addPushFlow({.name = SlotsStep::Bankrupt, .sort = SlotsWorkflowSort::Bankrupt},
//                               [args] { return create<BrokeWidget>(args); });
class SlotsFlowPushEffectItem : public SlotsResultFlowItem {
  public:
    // make: creates the widget. If it returns null, the step ends.
    SlotsFlowPushEffectItem(const StepOptions& options, std::function<Ref<PushedWidget>()> make);
    void cleanup() override;
    void onDequeued() override;
    // Ends the step. Its widget is removed at the next tick, when the next step begins.
    void popEffect();

    Weak<Node> parent;  // node that gets the widget; null: the game view
    Point position;
    int zOrder = SlotsWidgetZIndex::PushWidget;
    Ref<PushedWidget> effectWidget;  // page of this step while it is on screen

  protected:
    void start() override;

  private:
    std::function<Ref<PushedWidget>()> createWidget_;
    Weak<PushedWidget> closedWidget_;  // closed, but visible until the next tick
};

}  // namespace slots
