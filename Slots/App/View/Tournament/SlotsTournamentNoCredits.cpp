#include "Slots/App/View/Tournament/SlotsTournamentNoCredits.h"

#include "Common/GameUtil.h"
#include "Common/Messages.h"
#include "Common/Widget/CommTip.h"
#include "Common/Widget/PopupHelpers.h"
#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsGameDataManager.h"
#include "Slots/App/Controller/StateManager/SlotsBaseStateManager.h"
#include "Slots/App/View/Public/SlotsChipNeeded.h"
#include "Slots/App/View/Tournament/SlotsTournamentPage.h"
#include "host/ads/AdManager.h"
#include "host/view/ModalViewManager.h"
#include "host/widget/LoadingWidget.h"

namespace slots {
void SlotsTournamentNoCredits::loadUI() {
    showButton("backToTourneys", [this] { leaveTo(true); });
    setLabelText("type", tournament_.currentRaceTypeName);
    setLabelText("score", GameUtil::formatNumberWithFormat(score_));
    setLabelText("prize", GameUtil::formatNumberWithFormat(tournament_.tournamentTopPrize));
    // Null in the sit-and-go room, which is not in the catalogue. The pop-up offers no new game there.
    const SlotsMachineInfo* machine = gameData().getMachineInfoByName(machineName_);
    const SlotsMachineInfo shown = machine ? *machine : createTimeLimitLevel(tournament_.raceId - 1);
    const auto picture = showTournamentMachine(*background, shown, shown.machineShowName.size());
    picture->setAnchor(0.5F, 0.5F);
    picture->setPosition(background->size().center() + Point{-135, 31});
    if (machine) {
        machineId_ = machine->machineId;
        newGame_ = showButton("newGame", [this] { onNewGame(); });
    }
    onBackKey(*this, [this] { leaveTo(true); });
    listen<SlotsTournamentCanNewGameMessage>(
        app().notificationCenter, [this](const auto& response) { receiveCanNewGameMessage(response); });
    listen<host::GameServiceErrorOrSuccessResponseMessage>(host::events(), [this](const auto& result) {
        if (result.succeeded || result.command != "checknew") return;
        setLoading(false);
        CommTip::show({.title = "", .content = result.errorMessage});
    });
}

void SlotsTournamentNoCredits::onNewGame() {
    setLoading(true);
    state().slotsCommand.checkCanNewGame(machineId_, tournament_.raceId);
}

// Replaces the button's text with a spinner until the server responds.
void SlotsTournamentNoCredits::setLoading(bool isLoading) {
    newGame_->setTouchEnabled(!isLoading);
    newGame_->findByName("newGameText")->setVisible(!isLoading);
    if (const auto ring = std::exchange(spinner_, nullptr)) ring->remove();
    if (!isLoading) return;
    spinner_ = newGame_->add(host::CommonLoadingWidget::create(newGame_->size()));
    spinner_->setPosition(newGame_->size().center());
    spinner_->setScale(0.6F);
}

void SlotsTournamentNoCredits::receiveCanNewGameMessage(const SlotsTournamentCanNewGameMessage& response) {
    setLoading(false);
    if (response.isInGame) {
        startNewGame(response.cost.value_or(tournament_.raceCost));
    } else {
        CommTip::show({.title = "", .content = "Be patient~ NEW round will start soon."});
    }
}

void SlotsTournamentNoCredits::startNewGame(Chips cost) {
    if (gameData().getChips() >= cost) {
        post(NewGameInTournamentAfterNoCreditMessage{cost});
    } else if (!host::AdManager::sharedInstance().showPromotionAdNoChips()) {
        host::ModalViewManager::sharedInstance().showWidget(
            create<SlotsChipNeeded>(gameData().getChips(), cost));
    }
}

}  // namespace slots
