#include "Slots/App/View/Base/SlotsGateLoadingWidget.h"
#include "Slots/App/View/Base/SlotsRoomWidgets.h"
#include "engine/skeleton/Skeleton.h"

namespace slots {
namespace {

// A ladybird sits on the cover until the room is there.
class SlotsBoomBugsLoadingWidget : public SlotsGateLoadingWidget {
  public:
    explicit SlotsBoomBugsLoadingWidget(const std::string& room)
        : SlotsGateLoadingWidget(room, {"animation2", true, "", {}, "Spine/sticky"}) {}
    void onRemoveSelf() override { leaveGate(); }

  protected:
    void loadUI() override {
        addGate();
        SlotsGateLoadingWidget::loadUI();
        const auto tip = add(create<Skeleton>("Slots/Hall/SlotsSmallHallLoading_tip"), 3);
        tip->setPosition(screenSize().center() - Point{20, 170});
        tip->play("animation", true);
    }
};

const bool registered = LoadingWidgets::all().add<SlotsBoomBugsLoadingWidget>("SlotsBoomBugsLoadingWidget");

}  // namespace
}  // namespace slots
