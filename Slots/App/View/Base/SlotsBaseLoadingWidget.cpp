#include "Slots/App/View/Base/SlotsBaseLoadingWidget.h"

#include "Common/GameLog.h"
#include "Slots/App/Controller/SlotsMachineFiles.h"
#include "Slots/App/View/Base/LivingPicture.h"
#include "Slots/App/View/Base/SlotsRoomWidgets.h"
#include "host/widget/LoadingWidget.h"

namespace slots {
namespace {
constexpr int DUSK = 110;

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

void SlotsBaseLoadingWidget::addDuskyScenery() {
    const auto scenery = add(create<LivingPicture>(machineResource(roomName, "Slots_bg1.png")));
    scenery->setPosition(screenSize().center());
    scenery->setOpacity(DUSK);
}

void SlotsBaseLoadingWidget::update(double) {
    if (canRemoveSelf) remove();
}

}  // namespace slots
