#include "Slots/App/Controller/SlotsMachineFiles.h"
#include "Slots/App/View/Base/SlotsRoomWidgets.h"
#include "Slots/App/View/Sticky/SlotsSceneryLoadingWidget.h"
#include "host/platform/SoundManager.h"

namespace slots {
namespace {

// Loading page with a curtain that a genie opens.
class SlotsAladdinLoadingWidget : public SlotsSceneryLoadingWidget {
  public:
    explicit SlotsAladdinLoadingWidget(const std::string& room)
        : SlotsSceneryLoadingWidget(room, {"animation", true, "animation2", {20, 42}}, 1.2F) {}

    void onRemoveSelf() override {
        SlotsSceneryLoadingWidget::onRemoveSelf();
        background->run(act::scaleTo(3, 1, Ease::sineOut()));
        background->run(act::sequence({act::delay(3), act::fadeOut(1.4)}));  // the reels become visible
        after(2.5, [this] {
            host::SoundManager::sharedInstance().playMusicEffect(
                machineResource(roomName, "SlotsAudio_loading.mp3"));
        });
    }
};

const bool registered = LoadingWidgets::all().add<SlotsAladdinLoadingWidget>("SlotsAladdinLoadingWidget");

}  // namespace
}  // namespace slots
