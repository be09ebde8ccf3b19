#include "Slots/App/View/Base/SlotsBaseLoadingWidget.h"

#include "Common/GameLog.h"
#include "Slots/App/Controller/SlotsMachineFiles.h"
#include "Slots/App/View/Base/SlotsRoomWidgets.h"
#include "Slots/App/View/Effect/PassingShow.h"
#include "engine/skeleton/Skeleton.h"
#include "engine/widgets/AfterImage.h"
#include "host/widget/LoadingWidget.h"

namespace slots {
namespace {
const bool registered = LoadingWidgets::all().add<SlotsBaseLoadingWidget>("SlotsBaseLoadingWidget");
}  // namespace

void SlotsBaseLoadingWidget::init() {
    printAppStateFunctionCallLog("SlotsBaseLoadingWidget -> ctor()");
    setSize(screenSize());
    setTouchEnabled(true);  // nothing below can be touched meanwhile
    loadUI();
}

void SlotsBaseLoadingWidget::onEnter() {
    Panel::onEnter();
    printAppStateFunctionCallLog("SlotsBaseLoadingWidget -> onEnter()");
    scheduleUpdate();
}

void SlotsBaseLoadingWidget::onExit() {
    printAppStateFunctionCallLog("SlotsBaseLoadingWidget -> onExit()");
    Panel::onExit();
}

void SlotsBaseLoadingWidget::loadUI() {
    add(create<host::LoadingWidget>());
}

void SlotsBaseLoadingWidget::addGate() {
    gate_ = add(create<Skeleton>(machineResource(roomName, "Spine/loading")), -4);
    gate_->setPosition(screenSize().center());
    gate_->play("animation");
    gate_->advance(100);  // it is closed already
}

void SlotsBaseLoadingWidget::leaveGate() {
    gate_->remove();
    if (Node* scene = parent()) {
        addPassingShow(*scene, machineResource(roomName, "Spine/loading"), screenSize().center(), z(),
                       "animation2");
    }
    AfterImage::leave(*this);
}

void SlotsBaseLoadingWidget::update(double) {
    if (canRemoveSelf) remove();
}

}  // namespace slots
