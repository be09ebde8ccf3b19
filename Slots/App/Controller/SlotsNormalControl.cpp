#include "Slots/App/Controller/SlotsNormalControl.h"

#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsGameDataManager.h"
#include "Slots/App/Controller/SlotsGameFactory.h"
#include "Slots/App/Controller/StateManager/SlotsBaseStateManager.h"
#include "Slots/App/View/Base/SlotsBaseGameView.h"
#include "Slots/App/View/Public/BottomBar.h"
#include "Slots/App/View/Public/PlayerPanel.h"
#include "Slots/App/View/Public/SlotsGambleTable.h"
#include "Slots/App/View/Public/SlotsPlayerPopups.h"
#include "Slots/App/View/Public/SlotsTopBarWidget.h"
#include "host/session/SessionManager.h"

namespace slots {
namespace {

const bool registered = Controls::all().add<SlotsNormalControl>("SlotsNormalControl");

host::SessionManager& session() {
    return host::SessionManager::sharedManager();
}

}  // namespace

Ref<TopBar> SlotsNormalControl::loadTopBar() {
    return create<SlotsTopBarWidget>(delegate);
}

Ref<BottomBar> SlotsNormalControl::loadBottomBar() {
    return SlotsGameFactory::createBottomBar(delegate);
}

void SlotsNormalControl::registerEvents() {
    auto& hub = app().notificationCenter;
    subscribe<JoinRoomSucceedMessage>(hub, [this](const auto& message) { joinRoomSucceed(message); });
    subscribe<SlotsRoomMessage>(hub, [this](const auto& message) { onSlotsRoomJoinSucceed(message.para); });
    subscribe<UpdateUserInfoVariableMessage>(
        hub, [this](const auto& message) { receiveUserUpdateInfoMessage(message); });
    subscribe<SlotsPlayerLevelupMessage>(hub, [this](const auto&) { receiveLevelUpMessage(); });
    subscribe<BankruptBonusMessage>(hub, [this](const auto& message) { receiveBankruptBonus(message); });
}

// ---- chips and wins --------------------------------------------------------------------------------------

void SlotsNormalControl::setHoldingWin(Chips win) {
    SlotsBaseControl::setHoldingWin(win);
    topBar().chips->setDelayAddingChips("win", win);
}

void SlotsNormalControl::refreshChips(bool notScroll) {
    topBar().chips->refreshMyChips(notScroll);
}

void SlotsNormalControl::minusSpinOnceChips() {
    SlotsChipsCounter& chips = *topBar().chips;
    chips.setMyChips(chips.myChips() - state().getTotalBet());
}

void SlotsNormalControl::restoreChips() {
    topBar().chips->setMyChips(gameData().getChips());
}

void SlotsNormalControl::receiveUserUpdateInfoMessage(const UpdateUserInfoVariableMessage& user) {
    const host::PlayerInfo* player = session().getPlayerInfo();
    if (player && player->getUserId() == user.userId && user.chips) topBar().chips->setMyChips(*user.chips);
}

// ---- spins -----------------------------------------------------------------------------------------------

void SlotsNormalControl::spinCompleted() {
    delegate.popups->queueBankruptCheck();
    const bool hasFeature = state().hasNewFreeSpins() || state().hasBonusGame();
    if (!hasFeature && state().win() > 0 && state().isGreatWin()) delegate.gamble->showGambleGameBtn(true);
}

// ---- free spins ------------------------------------------------------------------------------------------

void SlotsNormalControl::setStartFreespin() {
    SlotsBaseControl::setStartFreespin();
    refreshChips(true);
}

// ---- room messages ---------------------------------------------------------------------------------------

void SlotsNormalControl::onSlotsRoomJoinSucceed(const RoomState& room) {
    state().restoreFreeSpinCount(room);
    delegate.initRoomInfo();
    delegate.onSlotsRoomJoinSucceed(room);
    delegate.popups->queueBankruptCheck();
    if (delegate.playerView) delegate.playerView->initPlayerList();
}

void SlotsNormalControl::receiveLevelUpMessage() {
    topBar().chips->setDelayAddingChips(TopBar::LEVEL_UP, session().getLevelUpChips());
    delegate.popups->showLevelUpWidget();
    bottomBar().refreshHighRollerButton();
    delegate.onBetChanged();  // updates the bet, as the new level may have raised it in themed worlds
}

void SlotsNormalControl::receiveBankruptBonus(const BankruptBonusMessage& bonus) {
    delegate.popups->finishBankruptRequest();
    if (!bonus.isGet) return;
    delegate.popups->showBankruptWidget(bonus.remain, bonus.bonus);
}

// ---- bars ------------------------------------------------------------------------------------------------

void SlotsNormalControl::showAutoSpinTip() {
    delegate.showAutoSpinTip();
}

void SlotsNormalControl::setPlayerLevel() {
    topBar().updatePlayerLevel();
}

}  // namespace slots
