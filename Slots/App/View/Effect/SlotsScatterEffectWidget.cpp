#include "Slots/App/View/Effect/SlotsScatterEffectWidget.h"

#include "Common/GlobalConfig.h"
#include "Common/Widget/Shade.h"
#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsMachineConfig.h"
#include "Slots/App/Controller/SlotsMachineFiles.h"
#include "Slots/App/Controller/StateManager/SlotsBaseStateManager.h"
#include "Slots/App/View/Base/SlotsFreeSpinPageParts.h"

namespace slots {
namespace {

constexpr float COUNT_X = -205;
constexpr float COUNT_SCALE = 1.4F;

}  // namespace

void SlotsScatterEffectWidget::loadUI() {
    setSize(screenSize());
    sound = "SlotsAudio_animation";
    hushesMusic = true;
    const auto cover = add(create<Panel>(size()), -10);
    cover->setTouchEnabled(true);

    skeleton_ = localizedSkeleton(machineResource("Spine/skeleton"));
    if (Engine::get().files().exists(skeleton_ + ".png")) shadow = addShade(*this, 80);
    playOnce(skeleton_, size().center() + Point{0, config().scatterAnimationPosY - 50});
    if (config().room.startPage.view.empty()) addCount();
}

// On the ribbon. Machines with a page for the start of free spins tell it there.
void SlotsScatterEffectWidget::addCount() {
    constexpr double RIBBON_IS_OPEN = 0.95, FADING = 0.25;
    const double end = skeletonNode->duration("animation");
    if (end <= 0) return;
    const auto count = skeletonNode->add(create<BitmapLabel>(
        SlotsFreeSpinPageParts::numberFont(), std::to_string(state().result().freeSpinNumber)));
    count->setAnchor(0.5F, 0.5F);
    count->setPosition(COUNT_X, config().scatterCountPosY);
    count->setScale(0);
    count->run(act::sequence({act::delay(RIBBON_IS_OPEN), act::scaleTo(0.3, COUNT_SCALE, Ease::backOut()),
                              act::delay(end - RIBBON_IS_OPEN - 0.3 - FADING), act::fadeOut(FADING)}));
}

}  // namespace slots
