#include "Slots/App/View/Base/SlotsFarmFreeSpinStartWidget.h"

#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsMachineConfig.h"
#include "Slots/App/Controller/StateManager/SlotsBaseStateManager.h"
#include "Slots/App/View/Base/SlotsBaseGameView.h"
#include "Slots/App/View/Base/SlotsFreeSpinPageParts.h"
#include "Slots/App/View/Base/SlotsRoomWidgets.h"
#include "Slots/App/View/Effect/SlotsParty.h"

namespace slots {
namespace {
const bool registered =
    StartPages::all().add<SlotsFarmFreeSpinStartWidget>("SlotsFarmFreeSpinStartWidget") &&
    StartPages::all().add<SlotsFarmFreeSpinStartWidgetLocalized>("SlotsFarmFreeSpinStartWidgetLocalized");

constexpr double HERO_AT = 0.25;  // the page is almost open

}  // namespace

void SlotsFarmFreeSpinStartWidget::loadUI() {
    SlotsBaseFreeSpinStartWidget::loadUI();
    music = "SlotsAudio_freespin_start";
    imgBg = need(*mainWidget, "page");
    btnStart = need<Button>(*mainWidget, "start");
    numPanel = need(*mainWidget, "count");
    SlotsFreeSpinPageParts::openPage(*imgBg);
    if (const auto hero = SlotsParty::dress(*mainWidget, HERO_AT)) SlotsParty::rejoice(*hero);
    SlotsFreeSpinPageParts::startPulse(*btnStart, [this] {
        btnStart->setTouchEnabled(false);
        SlotsFreeSpinPageParts::leavePage(*imgBg, config().room.startPage, [this] { closeWidget(); });
    });
    SlotsFreeSpinPageParts::addNumber(*numPanel, std::to_string(state().freeSpinCount()))
        ->setScale(config().room.startPage.countScale);
    SlotsFreeSpinPageParts::startBeating(*numPanel);
}

void SlotsFarmFreeSpinStartWidgetLocalized::loadUI() {
    SlotsFarmFreeSpinStartWidget::loadUI();
    SlotsFreeSpinPageParts::addTexts(*imgBg, *btnStart, config().room.startPage,
                                     config().freeSpinStartPagePos);
}

}  // namespace slots
