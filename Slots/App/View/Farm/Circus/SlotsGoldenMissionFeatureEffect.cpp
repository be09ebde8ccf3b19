#include "Slots/App/Controller/SlotsMachineFiles.h"
#include "Slots/App/View/Base/SlotsBaseFeatureEffect.h"
#include "Slots/App/View/Base/SlotsBaseGameView.h"
#include "Slots/App/View/Base/SlotsRoomWidgets.h"

namespace slots {
namespace {

// Free-spin effect of the circus machine: changes only the background, not the reels.
class SlotsGoldenMissionFeatureEffect : public SlotsBaseFeatureEffect {
  public:
    using SlotsBaseFeatureEffect::SlotsBaseFeatureEffect;
    void showFeatureBackGround(bool isShow) override {
        if (checkCanChangeBg()) loadPicture(delegate.bg, isShow ? "Slots_bg_freespin.png" : "Slots_bg1.png");
    }
};

const bool registered =
    FeatureEffects::all().add<SlotsGoldenMissionFeatureEffect>("SlotsGoldenMissionFeatureEffect");

}  // namespace
}  // namespace slots
