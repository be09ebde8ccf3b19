#include "Slots/App/View/InnerGames/SlotsBonusBeginWidget.h"

#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsMachineFiles.h"
#include "Slots/App/Controller/StateManager/SlotsBaseStateManager.h"
#include "Slots/App/View/Base/SlotsFreeSpinPageParts.h"
#include "Slots/App/View/Base/SlotsRoomWidgets.h"

namespace slots {
namespace {

const bool registered = BonusBeginPages::all().add<SlotsBonusBeginWidget>("SlotsBonusBeginWidget");

constexpr int WHEEL_GAME = 1;  // type of bonus game
constexpr double SHOWN_SECONDS = 3.5;

bool isWheel() {
    return app().stateManager->bonusGame().bonusGameType == WHEEL_GAME;
}

}  // namespace

std::string SlotsBonusBeginWidget::getWidgetJsonName() const {
    return machineLayout(isWheel() ? "Slots_WheelBonusStart" : "Slots_BonusStart");
}

void SlotsBonusBeginWidget::loadUI() {
    PushedWidget::loadUI();
    if (!isWheel()) music = "SlotsAudio_bonus_start";
    if (!mainWidget) return;
    if (const auto background = mainWidget->findByName("imgBg")) {
        background->setScale(0);
        SlotsFreeSpinPageParts::growBackground(*background);
    }
    if (const auto start = mainWidget->findByName("btnStart")) start->setVisible(false);
}

void SlotsBonusBeginWidget::onEnter() {
    PushedWidget::onEnter();
    after(SHOWN_SECONDS, [this] { handler_(); });
}

}  // namespace slots
