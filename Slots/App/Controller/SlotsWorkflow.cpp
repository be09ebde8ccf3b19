#include "Slots/App/Controller/SlotsWorkflow.h"

#include "Slots/App/Controller/ResultFlowItem/SlotsFlowFlyNumberItem.h"
#include "Slots/App/Controller/ResultFlowItem/SlotsFlowHandlerItem.h"
#include "Slots/App/Controller/ResultFlowItem/SlotsFlowPushEffectItem.h"

namespace slots {
namespace {

class SlotsFlowPause : public SlotsResultFlowItem {
  public:
    SlotsFlowPause(int sort, double seconds) : end_(now() + seconds) {
        name = "Pause";
        flowSort = sort;
    }
    void update(double) override { isOver = now() >= end_; }

  private:
    static double now() { return Engine::get().director().time(); }

    const double end_;
};

}  // namespace

void SlotsWorkflow::addHandlerFlow(const StepOptions& options, std::function<void()> handler) {
    addFlow(create<SlotsFlowHandlerItem>(options, std::move(handler)));
}

void SlotsWorkflow::addPause(int sort, double seconds) {
    addFlow(create<SlotsFlowPause>(sort, seconds));
}

Ref<SlotsFlowPushEffectItem> SlotsWorkflow::addPushFlow(const StepOptions& options,
                                                        std::function<Ref<PushedWidget>()> make) {
    return addFlow(create<SlotsFlowPushEffectItem>(options, std::move(make)));
}

void SlotsWorkflow::addFlyWinNumberFlow(const FlyWinNumber& number) {
    addFlow(create<SlotsFlowFlyNumberItem>(number));
}

bool SlotsWorkflow::isShowingPage() const {
    return std::ranges::any_of(flowItemsList_, [](const auto& step) {
        const auto page = std::dynamic_pointer_cast<SlotsFlowPushEffectItem>(step);
        return page && page->effectWidget;
    });
}

bool SlotsWorkflow::canPlaySoon() const {
    return !isEnded_ && std::ranges::none_of(flowItemsList_, [](const auto& step) {
        return step->pauseFlow && !step->isMomentary;
    });
}

void SlotsWorkflow::popFlow() {
    if (const auto next = FlowQueue::popFlow()) next->cleanup();
}

void SlotsWorkflow::removeFlowsByName(std::string_view name) {
    std::vector<Ref<Item>> removed;
    std::copy_if(flowItemsList_.rbegin(), flowItemsList_.rend(), std::back_inserter(removed),
                 [&](const auto& step) { return step->name == name; });
    std::erase_if(flowItemsList_, [&](const auto& step) { return step->name == name; });
    for (const auto& step : removed) step->cleanup();
}

void SlotsWorkflow::removeAllFlows() {
    const auto removed = std::exchange(flowItemsList_, {});
    for (const auto& step : removed) step->cleanup();
}

void SlotsWorkflow::end() {
    isEnded_ = true;
    removeAllFlows();
}

}  // namespace slots
