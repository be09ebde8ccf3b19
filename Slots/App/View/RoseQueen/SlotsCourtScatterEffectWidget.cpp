#include "Slots/App/View/RoseQueen/SlotsCourtScatterEffectWidget.h"

#include "Common/GlobalConfig.h"
#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/ResultFlowItem/SlotsFlowPushEffectItem.h"
#include "Slots/App/Controller/SlotsMachineConfig.h"
#include "Slots/App/Controller/SlotsMachineFiles.h"
#include "Slots/App/View/Base/SlotsBaseGameView.h"

namespace slots {

void SlotsCourtScatterEffectWidget::loadUI() {
    constexpr Color SHADE{0, 0, 0, 200};
    setSize(screenSize());
    sound = "SlotsAudio_animation";
    music = "";
    add(create<Panel>(screenSize(), SHADE), -5);
    skeletonNode = add(create<Skeleton>(localizedSkeleton(machineResource(skeletonName()))));
    skeletonNode->setPosition(size().center() + Point{0, 10 + config().scatterAnimationPosY});
    skeletonNode->setScale(config().scatterScale);
    skeletonNode->onEnd([this](int track, const std::string&) { onAnimationEnd(track); });
    play();
}

void SlotsCourtScatterEffectWidget::onAnimationEnd(int) {
    const auto step = flowItem.lock();
    if (!step || gameView()->isFreeSpin()) return closeView();
    constexpr double PICKS_OPENING_SECONDS = 1.1;  // until the pick game that follows is opaque
    step->pauseFlow = false;
    after(PICKS_OPENING_SECONDS, [this] { closeView(); });
}

}  // namespace slots
