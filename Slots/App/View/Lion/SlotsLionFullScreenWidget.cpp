#include "Slots/App/View/Lion/SlotsLionFullScreenWidget.h"

#include "Common/Widget/PopupHelpers.h"
#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsMachineConfig.h"

namespace slots {

void SlotsLionFullScreenWidget::loadUI() {
    setSize(screenSize());
    sound = "SlotsAudio_bonus";
    addDimOverlay(*this, 80);
    playOnce("Slots/slotLion/resources/Spine/tiger/tiger",
             size().center() + Point{0, config().scatterAnimationPosY - 50});
    skeletonNode->setScale(config().scatterScale);
}

}  // namespace slots
