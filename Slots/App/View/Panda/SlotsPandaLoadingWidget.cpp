#include "Slots/App/Controller/SlotsMachineFiles.h"
#include "Slots/App/View/Base/SlotsBaseLoadingWidget.h"
#include "Slots/App/View/Base/SlotsRoomWidgets.h"
#include "engine/skeleton/Skeleton.h"
#include "host/widget/HallArt.h"

namespace slots {
namespace {

// The machine's scatter plays before its gate until the room is there.
class SlotsPandaLoadingWidget : public SlotsBaseLoadingWidget {
  public:
    using SlotsBaseLoadingWidget::SlotsBaseLoadingWidget;
    void onRemoveSelf() override { leaveGate(); }

  protected:
    void loadUI() override {
        addGate();
        const auto scatter = add(create<Skeleton>(machineResource(roomName, "Spine/animation11_ScatterKl")));
        scatter->setPosition(size().center());
        scatter->setScale(1.3F);  // below the gate's sign
        scatter->play("scatter", true);
        const auto text = add(host::hallLabel(host::localized("LOADING..."), 24));
        text->setOutline({60, 24, 16}, 2);  // before white cloth too
        text->setPosition(size().center() - Point{0, 190});
    }
};

const bool registered = LoadingWidgets::all().add<SlotsPandaLoadingWidget>("SlotsPandaLoadingWidget");

}  // namespace
}  // namespace slots
