#include "Slots/App/View/Base/SlotsBaseFeatureEffect.h"
#include "Slots/App/View/Base/SlotsRoomWidgets.h"
#include "Slots/App/View/Sticky/BoomBugs/SlotsBoomBugsSpinItemsWidget.h"
#include "Slots/App/View/Sticky/SlotsStickyGameView.h"

namespace slots {
namespace {

class SlotsBoomBugsGameView : public SlotsStickyGameView {
  protected:
    Ref<SlotsSpinItemsWidget> createSpinItemsView() override {
        return create<SlotsBoomBugsSpinItemsWidget>(*this);
    }
};

// Free-spin effect whose layer is visible in tournaments too, because the ladybirds, which are the sticky
// wilds, lie on it.
class SlotsBoomBugsFeatureEffect : public SlotsBaseFeatureEffect {
  public:
    using SlotsBaseFeatureEffect::SlotsBaseFeatureEffect;

  protected:
    bool checkCanShowEffect() const override { return true; }
    void showFeatureEffect(bool isShow) override {
        SlotsBaseFeatureEffect::showFeatureEffect(isShow);
        if (!isShow) delegate.featureEffectLayer->removeChildren();
    }
};

const bool registered = GameViews::all().add<SlotsBoomBugsGameView>("SlotsBoomBugsGameView") &&
                        FeatureEffects::all().add<SlotsBoomBugsFeatureEffect>("SlotsBoomBugsFeatureEffect");

}  // namespace
}  // namespace slots
