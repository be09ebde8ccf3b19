#include "Slots/App/View/Town/SlotsTownFeatureEffect.h"

#include "Slots/App/View/Base/SlotsRoomWidgets.h"
#include "Slots/App/View/Town/SlotsTownGameView.h"

namespace slots {
namespace {
const bool registered = FeatureEffects::all().add<SlotsTownFeatureEffect>("SlotsTownFeatureEffect");
}  // namespace

std::vector<SlotsBaseFeatureEffect::Change> SlotsTownFeatureEffect::getChangeList() const {
    return {{delegate.bg, "Slots_bg1"},
            {delegate.tableBg, "Slots_background1"},
            {delegate.tableLineBg, "Slots_bg2_2"}};
}

void SlotsTownFeatureEffect::showFeatureEffect(bool isShow) {
    SlotsBaseFeatureEffect::showFeatureEffect(isShow);
    static_cast<SlotsTownGameView&>(delegate).showLanterns(isShow);
    delegate.setPlayerPanelVisibleWithChildren(!isShow);
    if (!isShow) delegate.featureEffectLayer->removeChildren();
}

}  // namespace slots
