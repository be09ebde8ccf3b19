#include "Slots/App/View/InnerGames/SlotsBaseBonusWidget.h"

#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsControl.h"
#include "Slots/App/Controller/StateManager/SlotsBaseStateManager.h"
#include "Slots/App/View/Base/SlotsBaseGameView.h"
#include "Slots/App/View/InnerGames/BonusCommands.h"

namespace slots {

void SlotsBaseBonusWidget::init() {
    PushedWidget::init();
    BonusCommands::onFailure(*this, [this] { ExitWithServiceError(); });
    auto& hub = app().notificationCenter;
    listen<SlotsMiniBonusSelectBonusMessage>(
        hub, [this](const auto& response) { receiveSelectBonusMessage(response); });
    listen<SlotsMiniBonusLeaveGameMessage>(
        hub, [this](const auto& response) { receiveLeaveBonusGameMessage(response); });
}

void SlotsBaseBonusWidget::sendSelectBonusMessage() {
    app().stateManager->slotsCommand.selectBonus();
}

void SlotsBaseBonusWidget::sendLeaveGameMessage() {
    app().stateManager->slotsCommand.leaveBonusGame();
    delegate.control->setPausedScore(true);
}

void SlotsBaseBonusWidget::receiveLeaveBonusGameMessage(const SlotsMiniBonusLeaveGameMessage& response) {
    winChips_ = response.winChips;
    delegate.control->setPausedScore(false);
    state().endBonusGame(response.winChips, response.isPaidWithFreeSpins);
    if (!response.isPaidWithFreeSpins) delegate.control->addHoldingWin(response.winChips);
    leaveWhenDone();
}

void SlotsBaseBonusWidget::closeWidget() {
    isCloseRequested_ = true;
    leaveWhenDone();
}

void SlotsBaseBonusWidget::leaveWhenDone() {
    if (isCloseRequested_ && winChips_) leave(*winChips_);
}

void SlotsBaseBonusWidget::ExitWithServiceError() {
    leave(-1);
}

void SlotsBaseBonusWidget::leave(Chips win) {
    delegate.control->setPausedScore(false);
    handler_(win);
}

}  // namespace slots
