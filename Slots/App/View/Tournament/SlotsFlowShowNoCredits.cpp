#include "Slots/App/View/Tournament/SlotsFlowShowNoCredits.h"

#include <algorithm>

#include "Slots/App/View/Base/SlotsBaseGameView.h"

namespace slots {

SlotsFlowShowNoCredits::SlotsFlowShowNoCredits(std::function<Ref<Node>()> makePage)
    : makePage_(std::move(makePage)) {
    name = SlotsStep::CreditsEmpty;
    flowSort = SlotsWorkflowSort::CreditsEmpty;
}

void SlotsFlowShowNoCredits::update(double) {
    if (isShowing_ || !isPlayOver()) return;
    isShowing_ = true;
    delegate->add(makePage_(), SlotsWidgetZIndex::AlertWidget);
}

bool SlotsFlowShowNoCredits::isPlayOver() const {
    const auto& steps = delegate->workflow.flowItemsList();
    const auto blocking = std::ranges::count_if(steps, [](const auto& step) { return step->pauseFlow; });
    return !delegate->isFreeSpin() && blocking == 1;  // this step itself
}

}  // namespace slots
