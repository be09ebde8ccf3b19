#include <algorithm>
#include <array>

#include "Common/GameLog.h"
#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/ResultFlowItem/SlotsFlowEnterRoomAnimation.h"
#include "Slots/App/Controller/SlotsGameDataManager.h"
#include "Slots/App/Controller/SlotsResourceManager.h"
#include "Slots/App/Controller/StateManager/SlotsBaseStateManager.h"
#include "Slots/App/View/Base/SlotsBaseGameView.h"
#include "Slots/App/View/Effect/SlotsGiftFlights.h"
#include "Slots/App/View/Public/SlotsRoomJackpotSprite.h"
#include "host/service/GameServiceClientManager.h"
#include "host/service/UserCommand.h"

// The part of SlotsBaseGameView that answers the room: entry, jackpot winners, gifts.

namespace slots {
namespace {

// Their free spins open with the scatter celebration alone.
constexpr std::array SKINS_WITHOUT_START_PAGE{"slotToys", "slotEnchanted", "slotCowboy", "slotFairyland",
                                              "slotCircus"};

}  // namespace

void SlotsBaseGameView::listenToHost() {
    MessageHub& events = host::events();
    listen<host::EffectMoment>(events, [this](const host::EffectMoment& moment) {
        if (moment.name == "onSlotsShowFlyingNumber")
            addFlyWinNumberFlow({.chips = state().win, .delay = 0.5});
    });
    listen<host::GameServiceErrorOrSuccessResponseMessage>(
        events, [this](const auto& result) { receiveErrorOrSuccessMessage(result); });
    listen<host::UpdateFestivalGiftMessage>(
        events, [this](const auto&) { SlotsGiftFlights::flyFestivalGift(*this); });
    listen<host::HallLeaderboardUpdateSelfStar>(
        events, [this](const auto&) { SlotsGiftFlights::flyLuckyStar(*this); });
    listen<host::StartBackgroundMusicInGameMessage>(events, [](const auto&) { resources().replayBgm(); });
    listen<host::MyAppEnterForegroundEvent>(events, [this](const auto&) { receiveEnterForegroundMessage(); });
    listen<host::SlotsReceiveJackpot>(
        events, [this](const auto& jackpot) { receiveSomeoneWinJackpotMessage(jackpot); });
}

// ---- entry -----------------------------------------------------------------------------------------------

// Tournaments get no room state: this is their entry.
void SlotsBaseGameView::onJoinRoomSucceed(const JoinRoomSucceedMessage&) {
    if (!isTournament) return;
    prepareToEnterRoom();
    addEnterRoomAnimationFlow();
    isJoinRoomSucceed_ = true;
}

void SlotsBaseGameView::onSlotsRoomJoindSucceed(const RoomState&) {
    prepareToEnterRoom();
    addWaitingFeatures();
    addEnterRoomAnimationFlow();
    isJoinRoomSucceed_ = true;
    addShowAutoSpinFlow();
    topBar->showDoubleExpEffect();
    if (const auto step = workflow.getFlowByName("FreeSpin")) step->delayTime = 2;
    const bool hasNoStartPage =
        std::ranges::find(SKINS_WITHOUT_START_PAGE, machineName_) != SKINS_WITHOUT_START_PAGE.end();
    if (hasNoStartPage && state().freeSpinType > 0) addScatterEffectFlow();
}

// A bonus game and free spins that wait for the player. One bonus game at a time: the server keeps another
// for the next visit.
void SlotsBaseGameView::addWaitingFeatures() {
    if (state().bonusType <= 0 && state().freeSpinType <= 0) return;
    control->setButtonEnabled(false);  // they are played at the bet that won them
    addRefreshButtonFlow();
    if (state().bonusType > 0 && !workflow.getFlowByName("BonusGame")) addBonusGameFlow();
    addFreespinStartFlow();
    addCheckfreespinFlow();
}

void SlotsBaseGameView::addEnterRoomAnimationFlow() {
    if (state().freeSpinCount > 0) {
        moveInPlayerView();  // the pages of the free spins take over at once
    } else if (isTournament) {
        placeTable(tableMovePos);
    } else {
        workflow.addFlow(create<SlotsFlowEnterRoomAnimation>());
    }
}

void SlotsBaseGameView::showEnterRoomAnimation(const Ref<SlotsFlowEnterRoomAnimation>& step) {
    step->endFlow();
}

void SlotsBaseGameView::moveInPlayerView() {
    if (tableMovePos.x != 0 && !isTournament && playerView) playerView->run(act::moveBy(1, {150, 0}));
}

void SlotsBaseGameView::addShowAutoSpinFlow() {
    addHandlerFlow("showAutoSpin", SlotsWorkflowSort::showAutoSpin, [this] { control->showAutoSpinTip(); });
}

// ---- jackpot winners -------------------------------------------------------------------------------------

void SlotsBaseGameView::loadJackpotWinnerWidget() {
    jackpotWinnerWidget_ = add(create<SlotsJackpotWinnerWidget>(), SlotsWidgetZIndex::PushWidget - 1);
    jackpotWinnerWidget_->setPosition(screenSize().width + 2, screenSize().height - 185);
    jackpotWinnerWidget_->setVisible(false);
}

void SlotsBaseGameView::showJackpotBanner(bool isVisible) {
    jackpotWinnerWidget_->setVisible(isVisible);
}

// The room's own jackpot presents its winners itself.
void SlotsBaseGameView::receiveSomeoneWinJackpotMessage(const host::SlotsReceiveJackpot& jackpot) {
    const JackpotWinner winner{jackpot.userId,    jackpot.nickName,   jackpot.icon,
                               jackpot.machineId, jackpot.jackpotWin, jackpot.jackpotLevel};
    const SlotsMachineInfo* machine = gameData().getMachineInfoById(winner.machineId);
    if (jackpotNode && machine && machine->machineName == machineName_) {
        jackpotNode->winJackpot(winner);
    } else {
        jackpotWinnerList_.push_back(winner);
    }
}

void SlotsBaseGameView::onBetChanged() {
    if (jackpotNode) jackpotNode->betChangeEvent();
}

void SlotsBaseGameView::showNextJackpotWinner() {
    if (isShowingJackpotWin || jackpotWinnerList_.empty()) return;
    const JackpotWinner winner = jackpotWinnerList_.front();
    jackpotWinnerList_.pop_front();
    showJackpotWinnerWidget(winner);
}

void SlotsBaseGameView::showJackpotWinnerWidget(const JackpotWinner& winner) {
    if (isFreeSpin || isTournament) return;
    isShowingJackpotWin = true;
    const auto& banner = jackpotWinnerWidget_;
    banner->refreshUserInfo(winner);
    const float rest = screenSize().width + 2;
    const float width = banner->size().width;
    const auto slide = [&](double time, float x, Ease ease) {
        return act::moveTo(time, {x, banner->position().y}, ease);
    };
    banner->stopActions();
    banner->setX(rest);
    banner->run(act::sequence(
        {slide(0.4, rest - width - 15, Ease::sineOut()), slide(0.1, rest - width - 5, Ease::sineIn()),
         act::delay(5), slide(0.1, rest - width - 15, Ease::sineOut()), slide(0.4, rest, Ease::sineIn()),
         act::call([this] { isShowingJackpotWin = false; })}));
}

// ---- back from outside -----------------------------------------------------------------------------------

void SlotsBaseGameView::receiveEnterForegroundMessage() {
    printAppStateFunctionCallLog("SlotsBaseGameView:receiveEnterForegroundMessage");
    if (!std::exchange(isGoToStorePage, false)) return;
    const auto client = host::GameServiceClientManager::sharedInstance().getCurrentServiceClient();
    host::UserCommand::getTaskBonus(client, 3000 + RATE_TASK_ID);
}

}  // namespace slots
