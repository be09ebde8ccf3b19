#include "Slots/App/Controller/SlotsMachineFiles.h"
#include "Slots/App/View/Base/SlotsBaseFeatureEffect.h"
#include "Slots/App/View/Base/SlotsBaseGameView.h"
#include "Slots/App/View/Base/SlotsRoomWidgets.h"

namespace slots {
namespace {

// Free-spin effect that changes the background behind the symbols.
class SlotsPandaFeatureEffect : public SlotsBaseFeatureEffect {
  public:
    using SlotsBaseFeatureEffect::SlotsBaseFeatureEffect;

    void showFeatureBackGround(bool isShow) override {
        SlotsBaseFeatureEffect::showFeatureBackGround(isShow);
        if (isShow && checkCanChangeBg()) loadPicture(delegate.tableBg, "Slots_freespin_bg.png");
    }
};

const bool registered = FeatureEffects::all().add<SlotsPandaFeatureEffect>("SlotsPandaFeatureEffect");

}  // namespace
}  // namespace slots
