#include "Slots/App/View/Effect/SlotsFiveKindEffectWidget.h"

#include "Common/GlobalConfig.h"
#include "Common/Widget/Shade.h"
#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsResourceManager.h"

namespace slots {
namespace {

constexpr const char* SOUND = "SlotsAudio_FiveKind";
constexpr const char* SKELETON = "Slots/SlotsCommon/Spine/5fkind";

}  // namespace

void SlotsFiveKindEffectWidget::loadUI() {
    setSize(screenSize());
    addShade(*this, 80);
    playOnce(localizedSkeleton(SKELETON), size().center());
    onTap([this] { closeWidget(); });
}

void SlotsFiveKindEffectWidget::onEnter() {
    SlotsAnimationEffect::onEnter();
    resources().playMusicEffect(SOUND);
}

void SlotsFiveKindEffectWidget::onExit() {
    resources().stopMusicEffect(SOUND);
    SlotsAnimationEffect::onExit();
}

}  // namespace slots
