#include "Slots/App/View/Effect/SlotsFiveKindEffectWidget.h"

#include "Common/GlobalConfig.h"
#include "Common/Widget/PopupHelpers.h"

namespace slots {
namespace {

constexpr const char* SKELETON = "Slots/SlotsCommon/Spine/5fkind";

}  // namespace

void SlotsFiveKindEffectWidget::loadUI() {
    setSize(screenSize());
    sound = "SlotsAudio_FiveKind";
    addDimOverlay(*this, 80);
    playOnce(localizedSkeleton(SKELETON), size().center());
    onTap([this] { closeView(); });
}

}  // namespace slots
