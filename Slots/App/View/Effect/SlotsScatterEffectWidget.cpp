#include "Slots/App/View/Effect/SlotsScatterEffectWidget.h"

#include "Common/GlobalConfig.h"
#include "Common/Widget/Shade.h"
#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsMachineConfig.h"
#include "Slots/App/Controller/SlotsMachineFiles.h"
#include "Slots/App/Controller/StateManager/SlotsBaseStateManager.h"
#include "Slots/App/View/Base/SlotsBaseGameView.h"
#include "Slots/App/View/Base/SlotsFreeSpinPageParts.h"

namespace slots {
namespace {

constexpr Point COUNT_PLACE{-272, -88};
constexpr float COUNT_SCALE = 2.2F;

}  // namespace

void SlotsScatterEffectWidget::loadUI() {
    setSize(screenSize());
    sound = "SlotsAudio_animation";
    hushesMusic = true;
    const auto cover = add(create<Panel>(size()), -10);
    cover->setTouchEnabled(true);

    const std::string show = localizedSkeleton(machineResource("Spine/skeleton"));
    if (Engine::get().files().exists(show + ".png")) shadow = addShade(*this, 80);
    playOnce(show, size().center() + Point{0, config().scatterAnimationPosY - 50});
    if (config().room.startPage.view.empty()) addCount();
}

void SlotsScatterEffectWidget::onEnter() {
    SlotsAnimationEffect::onEnter();
    varyShow();
}

// Those won during free spins come in other ways, "again1" and "again2" in turn, where the machine has them.
void SlotsScatterEffectWidget::varyShow() {
    const int more = state().result().freeSpinNumber;
    if (more <= 0 || !gameView() || !gameView()->isFreeSpin()) return;
    const int series = (state().freeSpinsPlayed() + state().freeSpinCount()) / more;
    const std::string again = "again" + std::to_string(series % 2 + 1);
    if (skeletonNode->hasAnimation(again)) playInstead(again);
}

// On the seal at the ribbon's end. Machines with a page for the start of free spins tell it there.
void SlotsScatterEffectWidget::addCount() {
    constexpr double SEAL_IS_THERE = 0.95, FADING = 0.25;
    const double end = skeletonNode->duration("animation");
    if (end <= 0) return;
    const auto count = skeletonNode->add(create<BitmapLabel>(
        SlotsFreeSpinPageParts::numberFont(), std::to_string(state().result().freeSpinNumber)));
    count->setAnchor(0.5F, 0.5F);
    count->setPosition(COUNT_PLACE);
    count->setScale(0);
    count->run(act::sequence({act::delay(SEAL_IS_THERE), act::scaleTo(0.3, COUNT_SCALE, Ease::backOut()),
                              act::delay(end - SEAL_IS_THERE - 0.3 - FADING), act::fadeOut(FADING)}));
}

}  // namespace slots
