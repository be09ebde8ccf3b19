#include "Slots/App/View/Tournament/SlotsFlowShowNoCredits.h"

#include <algorithm>

#include "Slots/App/View/Base/SlotsBaseGameView.h"

namespace slots {

SlotsFlowShowNoCredits::SlotsFlowShowNoCredits(TournamentResult result) : result_(std::move(result)) {
    name = SlotsStep::CreditsEmpty;
    flowSort = SlotsWorkflowSort::CreditsEmpty;
}

void SlotsFlowShowNoCredits::update(double) {
    if (isShowing_ || !isPlayOver()) return;
    isShowing_ = true;
    if (const auto* make = NoCreditsPopups::all().find("SlotsTournamentNoCredits"))
        delegate->add((*make)(result_), SlotsWidgetZIndex::AlertWidget);
}

bool SlotsFlowShowNoCredits::isPlayOver() const {
    const auto& steps = delegate->workflow.flowItemsList();
    const auto blocking = std::ranges::count_if(steps, [](const auto& step) { return step->pauseFlow; });
    return !delegate->isFreeSpin() && blocking == 1;  // this step itself
}

}  // namespace slots
