#include "Slots/App/View/Lion/SlotsLionFullScreenWidget.h"

#include "Common/Widget/Shade.h"
#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsMachineConfig.h"
#include "Slots/App/Controller/SlotsResourceManager.h"

namespace slots {
namespace {
constexpr const char* ROAR = "SlotsAudio_bonus";
}

void SlotsLionFullScreenWidget::loadUI() {
    setSize(screenSize());
    addShade(*this, 80);
    playOnce("Slots/slotLion/resources/Spine/tiger/tiger",
             size().center() + Point{0, config().scatterAnimationPosY - 50});
    skeletonNode->setScale(config().scatterScale);
}

void SlotsLionFullScreenWidget::onEnter() {
    SlotsAnimationEffect::onEnter();
    playSound(ROAR);
}

void SlotsLionFullScreenWidget::onExit() {
    resources().stopMusicEffect(ROAR, false);
    SlotsAnimationEffect::onExit();
}

}  // namespace slots
