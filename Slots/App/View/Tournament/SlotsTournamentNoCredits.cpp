#include "Slots/App/View/Tournament/SlotsTournamentNoCredits.h"

#include "Common/GameUtil.h"
#include "Common/GlobalConfig.h"
#include "Common/Text.h"
#include "Common/Widget/CommTip.h"
#include "Common/Widget/Shade.h"
#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsGameDataManager.h"
#include "Slots/App/Controller/StateManager/SlotsBaseStateManager.h"
#include "Slots/App/View/Public/SlotsChipNeeded.h"
#include "Slots/App/View/Tournament/SlotsTournamentPage.h"
#include "host/ads/AdManager.h"
#include "host/platform/TimeUtility.h"
#include "host/view/ModalViewManager.h"

namespace slots {
namespace {
constexpr Color WAITING{120, 120, 120};
}  // namespace

void SlotsTournamentNoCredits::loadUI() {
    showButton("backToTourneys", [this] { leaveTo(true); });
    need(*background, "logo")->setVisible(false);
    showStanding(standing_);
    listen<SlotsTournamentPlayNewMessage>(app().notificationCenter,
                                          [this](const auto& message) { showStanding(message.para); });
    showTimeLeft();
    every(0.2, [this](double) { showTimeLeft(); });
    // The old sit-and-go room stands in no catalogue: its games are not begun anew from here.
    if (const SlotsMachineInfo* machine = gameData().getMachineInfoByName(machineName_)) {
        machineId_ = machine->machineId;
        showTournamentMachine(*background, *machine, tournament_.typeName);
        newGame_ = showButton("newGame", [this] { onNewGame(); });
    } else {
        showTournamentMachine(*background, timeLimitLevel(tournament_.raceId - 1), tournament_.typeName);
    }
    onBackKey(*this, [this] { leaveTo(true); });
    listen<host::SlotsCurrentGameEndMessage>(host::events(), [this](const auto&) { remove(); });
    listen<SlotsTournamentCanNewGameMessage>(
        app().notificationCenter, [this](const auto& answer) { receiveCanNewGameMessage(answer.isInGame); });
    listen<host::GameServiceErrorOrSuccessResponseMessage>(host::events(), [this](const auto& result) {
        if (result.succeeded || result.command != "checknew") return;
        endWaiting();
        CommTip::show({.title = "", .content = result.errorMessage});
    });
}

void SlotsTournamentNoCredits::showStanding(const TournamentState& standing) {
    write("score", GameUtil::formatNumberWithFormat(standing.userScore));
    writePrize(standing.userPrize);
    showRank(standing.userOrder);
}

void SlotsTournamentNoCredits::showTimeLeft() {
    showFootnote(
        fill(I18N("The others play on: %s"), {host::TimeUtility::getTimeStringFromSeconds(secondsLeft_())}));
}

void SlotsTournamentNoCredits::onNewGame() {
    newGame_->setTouchEnabled(false);
    newGame_->setColor(WAITING);
    state().slotsCommand.checkCanNewGame(machineId_, tournament_.raceId);
}

void SlotsTournamentNoCredits::endWaiting() {
    newGame_->setTouchEnabled(true);
    newGame_->setColor(WHITE);
}

void SlotsTournamentNoCredits::receiveCanNewGameMessage(bool isInGame) {
    endWaiting();
    if (isInGame) {
        startNewGame();
    } else {
        CommTip::show({.title = "", .content = "Be patient~ NEW round will start soon."});
    }
}

void SlotsTournamentNoCredits::startNewGame() {
    const Chips cost = tournament_.cost;
    if (gameData().getChips() >= cost) {
        post(NewGameInTournamentAfterNoCreditMessage{});
    } else if (!host::AdManager::sharedInstance().showPromotionAdNoChips()) {
        host::ModalViewManager::sharedInstance().showWidget(
            create<SlotsChipNeeded>(gameData().getChips(), cost));
    }
}

}  // namespace slots
