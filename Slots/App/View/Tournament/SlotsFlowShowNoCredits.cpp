#include "Slots/App/View/Tournament/SlotsFlowShowNoCredits.h"

#include <algorithm>

#include "Slots/App/View/Base/SlotsBaseGameView.h"
#include "Slots/App/View/Tournament/SlotsFlowMJackpotItem.h"

namespace slots {

SlotsFlowShowNoCredits::SlotsFlowShowNoCredits(std::function<Ref<Node>()> makePage)
    : makePage_(std::move(makePage)) {
    name = SlotsStep::CreditsEmpty;
    flowSort = SlotsWorkflowSort::CreditsEmpty;
}

void SlotsFlowShowNoCredits::update(double) {
    if (!page_ && isPlayOver()) page_ = delegate->add(makePage_(), SlotsWidgetZIndex::AlertWidget);
}

void SlotsFlowShowNoCredits::cleanup() {
    if (page_) page_->remove();
}

bool SlotsFlowShowNoCredits::isPlayOver() const {
    const auto& steps = delegate->workflow.flowItemsList();
    const auto blocking = std::ranges::count_if(steps, [](const auto& step) { return step->pauseFlow; });
    return !delegate->isFreeSpin() && blocking == 1 &&  // only this step blocks
           !delegate->workflow.getFlowByName(SlotsFlowMJackpotItem::NAME);
}

}  // namespace slots
