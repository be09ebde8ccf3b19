#include "Slots/App/View/Base/SlotsBaseLoadingWidget.h"

#include "Common/GameLog.h"
#include "Slots/App/SlotsConfig.h"
#include "Slots/App/View/Base/SlotsRoomWidgets.h"
#include "host/widget/LoadingWidget.h"

namespace slots {
namespace {
const bool registered = LoadingWidgets::all().add<SlotsBaseLoadingWidget>("SlotsBaseLoadingWidget");
}  // namespace

void SlotsBaseLoadingWidget::init() {
    printAppStateFunctionCallLog("SlotsBaseLoadingWidget -> ctor()");
    setSize(screenSize());
    setTouchEnabled(true);  // blocks touches below
    loadUI();
}

void SlotsBaseLoadingWidget::onEnter() {
    Panel::onEnter();
    printAppStateFunctionCallLog("SlotsBaseLoadingWidget -> onEnter()");
}

void SlotsBaseLoadingWidget::onExit() {
    printAppStateFunctionCallLog("SlotsBaseLoadingWidget -> onExit()");
    Panel::onExit();
}

void SlotsBaseLoadingWidget::loadUI() {
    add(create<host::LoadingWidget>());
}

void showEnteringOverlay() {
    const auto shade = Engine::get().director().runningScene()->add(
        create<Panel>(screenSize(), Color{0, 0, 0, 140}), SlotsWidgetZIndex::AboveAll);
    shade->add(host::CommonLoadingWidget::create(screenSize()))->setPosition(screenSize().center());
}

}  // namespace slots
