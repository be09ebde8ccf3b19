/*
 * Adds the swinging lights just above the room's background and hides the players' panels while
 * the effect is on, and undoes both when it ends.
 */
#include "Slots/App/View/Camille/SlotsCamilleFeatureEffect.h"

#include "Slots/App/View/Base/SlotsBaseGameView.h"
#include "Slots/App/View/Base/SlotsRoomWidgets.h"
#include "Slots/App/View/Camille/SlotsCamilleLights.h"

namespace slots {
namespace {
const bool registered = FeatureEffects::all().add<SlotsCamilleFeatureEffect>("SlotsCamilleFeatureEffect");
}  // namespace

void SlotsCamilleFeatureEffect::showFeatureEffect(bool isShow) {
    SlotsBaseFeatureEffect::showFeatureEffect(isShow);
    delegate.setPlayerPanelVisibleWithChildren(!isShow);
    loadLight(isShow);
}

void SlotsCamilleFeatureEffect::loadLight(bool isShow) {
    // Old lights go first, so a repeated call with true can't leave two sets.
    if (lights_) lights_->remove();
    lights_ =
        isShow ? delegate.add(create<SlotsCamilleLights>(), SlotsWidgetZIndex::Background + 1) : nullptr;
}

}  // namespace slots
