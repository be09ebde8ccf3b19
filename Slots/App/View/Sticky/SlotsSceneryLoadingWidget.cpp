#include "Slots/App/View/Sticky/SlotsSceneryLoadingWidget.h"

#include "Slots/App/Controller/SlotsMachineFiles.h"
#include "Slots/App/View/Base/AnimatedPicture.h"

namespace slots {

void SlotsSceneryLoadingWidget::loadUI() {
    SlotsGateLoadingWidget::loadUI();
    background = add(create<AnimatedPicture>(machineResource(roomName, "Slots_bg1.png")), -1);
    background->setPosition(screenSize().center());
    background->setScale(zoom_);
}

}  // namespace slots
