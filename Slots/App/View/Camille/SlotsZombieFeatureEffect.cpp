#include "Slots/App/View/Base/SlotsBaseFeatureEffect.h"
#include "Slots/App/View/Base/SlotsBaseGameView.h"
#include "Slots/App/View/Base/SlotsRoomWidgets.h"

namespace slots {
namespace {

class SlotsZombieFeatureEffect : public SlotsBaseFeatureEffect {
  public:
    using SlotsBaseFeatureEffect::SlotsBaseFeatureEffect;

  protected:
    std::vector<Change> getChangeList() const override { return {{delegate.bg, "Slots_bg1"}}; }
};

const bool registered = FeatureEffects::all().add<SlotsZombieFeatureEffect>("SlotsZombieFeatureEffect");

}  // namespace
}  // namespace slots
