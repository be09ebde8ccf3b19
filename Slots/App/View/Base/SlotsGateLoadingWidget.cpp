#include "Slots/App/View/Base/SlotsGateLoadingWidget.h"

#include "Slots/App/Controller/SlotsMachineFiles.h"
#include "Slots/App/View/Base/SlotsRoomWidgets.h"
#include "engine/skeleton/Skeleton.h"

namespace slots {
namespace {

constexpr int OPENING_TRACK = 1;

bool add(const char* name, SlotsGateLoadingWidget::Look look) {
    return LoadingWidgets::all().add(
        name, [look](const std::string& room) { return create<SlotsGateLoadingWidget>(room, look); });
}

const bool registered = add("SlotsFarmLoadingWidget", {"animation", false, "animation2", {}}) &&
                        add("SlotsEgyptLoadingWidget", {"animation10", true, "animation6", {455, 20}});

}  // namespace

void SlotsGateLoadingWidget::loadUI() {
    gate_ = add(create<Skeleton>(machineResource(roomName, look_.skeleton)));
    gate_->setPosition(screenSize().center() + look_.place);
    gate_->play(look_.closed, look_.isMoving);
    gate_->advance(100);  // skips the closing animation, so that the gate is closed from the start
    gate_->onEnd([this](int track, const std::string&) {
        if (track == OPENING_TRACK) remove();
    });
}

void SlotsGateLoadingWidget::onRemoveSelf() {
    gate_->clearAll();
    gate_->set(OPENING_TRACK, look_.opening, false);
}

}  // namespace slots
