#pragma once

#include <functional>

#include "Slots/App/Controller/SlotsFlowBaseItem.h"
#include "Slots/App/SlotsConfig.h"
#include "Slots/App/View/Base/PushedWidget.h"

namespace slots {

// Shows a widget as a blocking step:
//
//     auto step = create<SlotsFlowPushEffectItem>();
//     step->name = "Bankrupt";
//     step->flowSort = SlotsWorkflowSort::Bankrupt;
//     step->make = [args] { return create<BrokeWidget>(args); };
//     view.workflow->addFlow(step);
class SlotsFlowPushEffectItem : public SlotsResultFlowItem {
  public:
    SlotsFlowPushEffectItem() {
        name = "pusheffect";
        delayTime = 0;
    }

    void update(double dt) override;
    void cleanup() override { popEffect(); }
    // Ends the step and removes its widget.
    void popEffect();

    std::function<Ref<PushedWidget>()> make;  // giving nothing ends the step
    Weak<Node> parent;                        // unset: the game view
    Point position;
    int zOrder = SlotsWidgetZIndex::PushWidget;
    Ref<PushedWidget> effectWidget;  // while it is shown

  private:
    void pushEffect();

    bool isShowing_ = false;
};

}  // namespace slots
