#include "Slots/App/View/InnerGames/SlotsBaseChooseBonusWidget.h"

#include "Common/Widget/Shade.h"
#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/StateManager/SlotsBaseStateManager.h"
#include "Slots/App/View/InnerGames/BonusCommands.h"

namespace slots {

void SlotsBaseChooseBonusWidget::init() {
    PushedWidget::init();
    onBackKey(*this, [] {});
    BonusCommands::onFailure(*this, [this] { leave(false); });
    listen<SlotsMiniBonusEnterSuccessedMessage>(app().notificationCenter,
                                                [this](const auto& answer) { enterGameCompleted(answer); });
}

void SlotsBaseChooseBonusWidget::onEnter() {
    PushedWidget::onEnter();
    SlotsBaseStateManager& state = *app().stateManager;
    state.bonusGameType = 0;
    state.slotsCommand.enterBonusGame(true);
}

void SlotsBaseChooseBonusWidget::enterGameCompleted(const SlotsMiniBonusEnterSuccessedMessage& answer) {
    SlotsBaseStateManager& state = *app().stateManager;
    state.bonusGameType = answer.bonusGameType;
    state.bonusGameBet = answer.bet;
    state.bonusGameMul = answer.mul;
}

void SlotsBaseChooseBonusWidget::leave(bool isSuccess) {
    if (!std::exchange(isLeave_, true)) handler_(isSuccess);
}

}  // namespace slots
