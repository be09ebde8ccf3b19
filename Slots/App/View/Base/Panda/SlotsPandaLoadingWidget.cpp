/*
 * Shows a loading page with a looping skeleton from the machine's resources and a translated text
 * on black.
 */
#include "Common/GlobalConfig.h"
#include "Slots/App/Controller/SlotsMachineFiles.h"
#include "Slots/App/View/Base/SlotsBaseLoadingWidget.h"
#include "Slots/App/View/Base/SlotsRoomWidgets.h"
#include "engine/skeleton/Skeleton.h"

namespace slots {
namespace {

// The machine's scatter plays on a dark stage until the room is there.
class SlotsPandaLoadingWidget : public SlotsBaseLoadingWidget {
  public:
    using SlotsBaseLoadingWidget::SlotsBaseLoadingWidget;

  protected:
    // Does not call the base version, so nothing that it would load appears here.
    void loadUI() override {
        setFill(BLACK);
        const auto scatter = add(create<Skeleton>(machineResource(roomName, "Spine/animation11_ScatterKl")));
        scatter->setPosition(size().center());
        scatter->play("scatter", true);
        const auto text = add(create<Label>(I18N("LOADING..."), GLOBAL_FONT_NAME_IOS(), 24.0F));
        // y grows upwards, so the text stands 170 below the centre.
        text->setPosition(size().center() - Point{0, 170});
    }
};

// Registers during static initialization, as no other file can name this local class.
const bool registered = LoadingWidgets::all().add<SlotsPandaLoadingWidget>("SlotsPandaLoadingWidget");

}  // namespace
}  // namespace slots
