/*
 * Swaps the lanterns and the panel of the players when the free spins begin and end.
 */
#include "Slots/App/View/Town/SlotsTownFeatureEffect.h"

#include "Slots/App/StateAs.h"
#include "Slots/App/View/Base/SlotsRoomWidgets.h"
#include "Slots/App/View/Town/SlotsTownGameView.h"

namespace slots {
namespace {
const bool registered = FeatureEffects::all().add<SlotsTownFeatureEffect>("SlotsTownFeatureEffect");
}  // namespace

void SlotsTownFeatureEffect::showFeatureEffect(bool isShow) {
    SlotsBaseFeatureEffect::showFeatureEffect(isShow);
    viewAs<SlotsTownGameView>(delegate).showLanterns(isShow);
    delegate.setPlayerPanelVisibleWithChildren(!isShow);
    // Clears what the game view has left on this layer, such as the stages that openRedPackets()
    // adds without removing them.
    if (!isShow) delegate.featureEffectLayer->removeChildren();
}

}  // namespace slots
