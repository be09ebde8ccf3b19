#pragma once

#include <functional>

#include "Common/NotificationCenter.h"
#include "Slots/App/Controller/SlotsFlowBaseItem.h"

namespace slots {

// Symbols play their scripts while everything else waits for the moment that the scripts report. The step
// stays queued, and the symbols go on, until it is removed by name.
class SlotsFlowShowItemAnimation : public SlotsResultFlowItem {
  public:
    enum class Kind { Items, Feature };
    // Names of the steps, by kind.
    static constexpr const char* ITEMS_STEP = "VampireAnimation";
    static constexpr const char* FEATURE_STEP = "ItemFeatureAnimation";

    // play and stop belong to the machine's view, which also owns the step.
    SlotsFlowShowItemAnimation(Kind kind, std::function<void()> play, std::function<void()> stop = {});
    void init() override;
    void update(double dt) override;
    void cleanup() override;

  private:
    const char* awaitedEvent_;
    std::function<void()> play_, stop_;
    Subscription eventSubscription_;
    bool isShowing_ = false;
};

}  // namespace slots
