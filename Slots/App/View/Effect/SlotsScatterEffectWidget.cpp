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

    const std::string path = localizedSkeleton(machineResource("Spine/skeleton"));
    if (Engine::get().files().exists(path + ".png")) shadow = addDimOverlay(*this, 80);
    playOnce(path, size().center() + Point{0, config().scatterAnimationPosY - 50});
}

}  // namespace slots
