#include "Slots/App/View/Panda/SlotsFlowPandaFeature.h"

#include "Slots/App/View/Base/SlotsBaseGameView.h"

namespace slots {

SlotsFlowPandaFeature::SlotsFlowPandaFeature(std::function<void()> hideItems,
                                             std::function<void()> gatherLetters)
    : hideItems_(std::move(hideItems)), gatherLetters_(std::move(gatherLetters)) {
    name = "PandaFeature";
    flowSort = SlotsWorkflowSort::ScatterStart;
    delayTime = 1;
}

void SlotsFlowPandaFeature::update(double dt) {
    delayTime -= dt;
    if (delayTime > 0) return;
    switch (next_) {
        case Stage::Hide:
            delegate->stopAllWinEffect();
            hideItems_();
            next_ = Stage::Impact;
            delayTime = 0.7;
            break;
        case Stage::Impact:
            gatherLetters_();
            next_ = Stage::Close;
            delayTime = 2.5;
            break;
        case Stage::Close:
            isOver = true;
            break;
    }
}

}  // namespace slots
