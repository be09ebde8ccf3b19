#include "Slots/App/View/Farm/Et/SlotsEtFreeSpinStartWidget.h"

#include "Slots/App/SlotsConfig.h"
#include "Slots/App/StateAs.h"
#include "Slots/App/View/Base/SlotsFreeSpinPageParts.h"
#include "Slots/App/View/Base/SlotsRoomWidgets.h"
#include "Slots/App/View/Farm/Et/SlotsEtGameView.h"

namespace slots {
namespace {

const bool registered = StartPages::all().add<SlotsEtFreeSpinStartWidget>("SlotsEtFreeSpinStartWidget");

constexpr double FLIGHT_SECONDS = 5;  // until the spaceship has flown away

SlotsEtGameView& etView(SlotsBaseGameView& view) {
    return viewAs<SlotsEtGameView>(view);
}

}  // namespace

void SlotsEtFreeSpinStartWidget::loadUI() {
    SlotsFarmFreeSpinStartWidget::loadUI();
    mainWidget->setPosition(screenSize().center() + Point{0, 50});
    etView(delegate).showUFO();
    imgBg->stopActions();
    imgBg->setScale(0);
    imgBg->run(act::sequence({act::delay(0.2), act::scaleTo(0.3, 1)}));
    SlotsFreeSpinPageParts::startDimming(*btnStart);
    numPanel->setScale(numPanel->scaleX() * 0.75F);
}

void SlotsEtFreeSpinStartWidget::closeWidget() {
    delegate.workflow.addPause(SlotsWorkflowSort::FreeSpin - 1, FLIGHT_SECONDS);
    etView(delegate).hideUFOLight();
    SlotsFarmFreeSpinStartWidget::closeWidget();
}

}  // namespace slots
