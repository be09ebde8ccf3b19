#include "Slots/App/View/Base/SlotsFarmLoadingWidget.h"

#include "Slots/App/View/Base/SlotsRoomWidgets.h"
#include "engine/skeleton/Skeleton.h"

namespace slots {
namespace {
const bool registered = LoadingWidgets::all().add<SlotsFarmLoadingWidget>("SlotsFarmLoadingWidget");
constexpr int OPENING = 1;  // track
}  // namespace

void SlotsFarmLoadingWidget::loadUI() {
    gate_ = add(create<Skeleton>("Slots/" + roomName + "/resources/Spine/loading"));
    gate_->setPosition(screenSize().center());
    gate_->play("animation");
    gate_->advance(100);  // the gate is closed already
    gate_->onEnd([this](int track, const std::string&) {
        if (track == OPENING) canRemoveSelf = true;
    });
}

void SlotsFarmLoadingWidget::onRemoveSelf() {
    gate_->clearAll();
    gate_->set(OPENING, "animation2", false);
}

}  // namespace slots
