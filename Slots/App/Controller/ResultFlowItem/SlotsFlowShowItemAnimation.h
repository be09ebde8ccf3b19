#pragma once

#include <functional>

#include "Common/NotificationCenter.h"
#include "Slots/App/Controller/SlotsFlowBaseItem.h"

namespace slots {

// Plays scripted animations of symbols (host/widget/SlotsScriptEffect.h), and blocks later steps until they
// post an event. After that the step stays queued. Removing it also removes the animations.
class SlotsFlowShowItemAnimation : public SlotsResultFlowItem {
  public:
    enum class Kind { Items, Feature };
    // Names of the steps, one for each Kind.
    static constexpr const char* ITEMS_STEP = "VampireAnimation";
    static constexpr const char* FEATURE_STEP = "ItemFeatureAnimation";

    // `play` and `stop` may refer to the machine's view, because the view also owns the step.
    SlotsFlowShowItemAnimation(Kind kind, std::function<void()> play, std::function<void()> stop = {});
    void init() override;
    void update(double dt) override;
    void cleanup() override;

  private:
    const char* awaitedEvent_;
    std::function<void()> play_, stop_;
    Subscription eventSubscription_;
};

}  // namespace slots
