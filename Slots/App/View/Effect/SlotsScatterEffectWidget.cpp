#include "Slots/App/View/Effect/SlotsScatterEffectWidget.h"

#include "Common/GlobalConfig.h"
#include "Common/Widget/Shade.h"
#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsMachineConfig.h"
#include "Slots/App/Controller/SlotsMachineFiles.h"
#include "Slots/App/Controller/SlotsResourceManager.h"
#include "Slots/App/View/Base/SlotsBaseGameView.h"
#include "host/platform/SoundManager.h"

namespace slots {
namespace {

constexpr const char* SOUND = "SlotsAudio_animation";

}  // namespace

void SlotsScatterEffectWidget::loadUI() {
    setSize(screenSize());
    const auto cover = add(create<Panel>(size()), -10);
    cover->setTouchEnabled(true);

    skeleton_ = localizedSkeleton(machineResource("Spine/skeleton"));
    if (Engine::get().files().exists(skeleton_ + ".png")) shadow = addShade(*this, 80);
    playOnce(skeleton_, size().center() + Point{0, config().scatterAnimationPosY - 50});
}

void SlotsScatterEffectWidget::onEnter() {
    SlotsAnimationEffect::onEnter();
    hasPausedMusic_ = isInFreeSpin();
    if (hasPausedMusic_) {
        host::SoundManager::sharedInstance().pauseMusicBackground();
    } else {
        resources().stopMusicBackground();
    }
    playSound(SOUND);
}

// The free spins' own music follows when this celebration starts them.
void SlotsScatterEffectWidget::onExit() {
    resources().stopMusicEffect(SOUND, false);
    if (hasPausedMusic_) host::SoundManager::sharedInstance().resumeMusicBackground();
    SlotsAnimationEffect::onExit();
}

bool SlotsScatterEffectWidget::isInFreeSpin() const {
    const SlotsBaseGameView* view = gameView();
    return view && view->isFreeSpin();
}

}  // namespace slots
