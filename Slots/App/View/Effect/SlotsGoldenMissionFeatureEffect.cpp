#include "Slots/App/View/Base/SlotsBaseFeatureEffect.h"
#include "Slots/App/View/Base/SlotsBaseGameView.h"
#include "Slots/App/View/Base/SlotsRoomWidgets.h"

namespace slots {
namespace {

// Only the place round the reels changes; they themselves stay as they are.
class SlotsGoldenMissionFeatureEffect : public SlotsBaseFeatureEffect {
  public:
    using SlotsBaseFeatureEffect::SlotsBaseFeatureEffect;
    void showFeatureBackGround(bool isShow) override {
        if (checkCanChangeBg()) changePictures(isShow);
    }

  protected:
    std::vector<Change> getChangeList() const override { return {{delegate.bg, "Slots_bg1"}}; }
};

const bool registered =
    FeatureEffects::all().add<SlotsGoldenMissionFeatureEffect>("SlotsGoldenMissionFeatureEffect");

}  // namespace
}  // namespace slots
