#include "Slots/App/View/Effect/SlotsScatterEffectWidget.h"

#include "Common/GlobalConfig.h"
#include "Common/Widget/PopupHelpers.h"
#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsMachineConfig.h"
#include "Slots/App/Controller/SlotsMachineFiles.h"

namespace slots {

void SlotsScatterEffectWidget::loadUI() {
    setSize(screenSize());
    sound = "SlotsAudio_animation";
    music = "";
    const auto cover = add(create<Panel>(size()), -10);
    cover->setTouchEnabled(true);

    shadow = addDimOverlay(*this, 80);
    playOnce(localizedSkeleton(machineResource("Spine/skeleton")),
             size().center() + Point{0, config().scatterAnimationPosY - 50});
}

}  // namespace slots
