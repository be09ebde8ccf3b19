#include "Slots/App/View/InnerGames/SlotsBaseChooseBonusWidget.h"

#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/StateManager/SlotsBaseStateManager.h"
#include "Slots/App/View/InnerGames/BonusCommands.h"

namespace slots {

void SlotsBaseChooseBonusWidget::init() {
    PushedWidget::init();
    BonusCommands::onFailure(*this, [this] { handler_(false); });
    listen<SlotsMiniBonusEnterSucceededMessage>(
        app().notificationCenter, [this](const auto& response) { enterGameCompleted(response); });
}

void SlotsBaseChooseBonusWidget::onEnter() {
    PushedWidget::onEnter();
    app().stateManager->setBonusGame({});
    app().stateManager->slotsCommand.enterBonusGame(true);
}

}  // namespace slots
