#include "Slots/App/View/Base/SlotsBaseLoadingWidget.h"

#include "Slots/App/View/Base/SlotsRoomWidgets.h"
#include "host/widget/LoadingWidget.h"

namespace slots {
namespace {
const bool registered = LoadingWidgets::all().add<SlotsBaseLoadingWidget>("SlotsBaseLoadingWidget");
}

void SlotsBaseLoadingWidget::init() {
    setSize(screenSize());
    setTouchEnabled(true);  // nothing below can be touched meanwhile
    loadUI();
    scheduleUpdate();
}

void SlotsBaseLoadingWidget::loadUI() {
    add(create<host::LoadingWidget>());
}

void SlotsBaseLoadingWidget::update(double) {
    if (canRemoveSelf) remove();
}

}  // namespace slots
