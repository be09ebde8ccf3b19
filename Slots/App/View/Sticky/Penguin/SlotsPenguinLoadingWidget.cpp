#include "Slots/App/View/Base/SlotsRoomWidgets.h"
#include "Slots/App/View/Sticky/SlotsSceneryLoadingWidget.h"

namespace slots {
namespace {

// Loading page with the penguin of the jackpot, which waits on an ice floe and then slides out of the screen.
class SlotsPenguinLoadingWidget : public SlotsSceneryLoadingWidget {
  public:
    explicit SlotsPenguinLoadingWidget(const std::string& room)
        : SlotsSceneryLoadingWidget(room, {"animation2", true, "animation3", {450, -150}, "Spine/jackpot"},
                                    1.5F) {}

    void onRemoveSelf() override {
        SlotsSceneryLoadingWidget::onRemoveSelf();
        background->run(act::fadeOut(0.1));
    }
};

const bool registered = LoadingWidgets::all().add<SlotsPenguinLoadingWidget>("SlotsPenguinLoadingWidget");

}  // namespace
}  // namespace slots
