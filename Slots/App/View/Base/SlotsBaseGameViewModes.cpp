#include "Common/GlobalConfig.h"
#include "Common/Widget/BrokeWidget.h"
#include "Common/Widget/CommTip.h"
#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/ResultFlowItem/SlotsFlowPushViewItem.h"
#include "Slots/App/Controller/SlotsGameDataManager.h"
#include "Slots/App/Controller/SlotsResourceManager.h"
#include "Slots/App/Controller/StateManager/SlotsBaseStateManager.h"
#include "Slots/App/Edition.h"
#include "Slots/App/View/Base/SlotsBaseFeatureEffect.h"
#include "Slots/App/View/Base/SlotsBaseGameView.h"
#include "Slots/App/View/Effect/SlotsAutoSpinTip.h"
#include "Slots/App/View/InnerGames/SlotsGuessPoker.h"
#include "Slots/App/View/Public/SlotsChipNeeded.h"
#include "Slots/App/View/Public/SlotsLevelUpWidget.h"
#include "Slots/App/View/Public/SlotsRoomJackpotSprite.h"
#include "engine/base/Log.h"
#include "host/platform/ScriptProxy.h"
#include "host/session/SessionManager.h"
#include "host/view/HurrahWidget.h"
#include "host/view/ModalViewManager.h"

// The part of SlotsBaseGameView that switches into free spins and the double-up game and back, and shows the
// player's pop-ups.

namespace slots {
// ---- free spins ------------------------------------------------------------------------------------------

void SlotsBaseGameView::checkFreespin() {
    const bool hasFreeSpins = state().freeSpinCount > 0;
    if (hasFreeSpins && !isFreeSpin) startFreeSpinSeries();
    if (!hasFreeSpins && isFreeSpin) endFreeSpinSeries();
}

void SlotsBaseGameView::startFreeSpinSeries() {
    setFreeSpinMusic();
    resources().playMusicBackground(true);
    freeSpinStart();
    control->setStartFreespin();
    isFreeSpin = true;
    control->refreshSpinButton();
    state().saveSpinResult();
    addAutoSpinFlow();
}

void SlotsBaseGameView::endFreeSpinSeries() {
    control->setEndFreespin();
    isFreeSpin = false;
    addFreeSpinEndFlow();
    addStopAllWinEffectFlow();
}

void SlotsBaseGameView::setFreeSpinMusic() {
    resources().setFreeSpinMusic("SlotsAudio_spin");
}

// The start page or checkFreespin, whichever comes first, starts the series.
void SlotsBaseGameView::freeSpinStart() {
    if (std::exchange(freeSpinStartViewShowed_, true)) return;
    lineView->hideLine();
    lineView->clearAllElementRect();
    spinItemsView->showWinShadow(-1);
    workflow.removeFlowsByName("ShowWinLines");
    control->freeSpinStart();
}

void SlotsBaseGameView::freeSpinCompleted() {
    lineView->clearAllElementRect();
    lineView->hideLine();
    control->freeSpinCompleted();
    addRefreshButtonFlow();
    state().resumeSpinResult();
    spinItemsView->showSavedResult();
    freeSpinStartViewShowed_ = false;
    addRateFlow();
}

void SlotsBaseGameView::changeFreeSpinBg(bool isFreeSpinLook) {
    if (featureEffect) featureEffect->showFeatureBackGround(isFreeSpinLook);
    if (jackpotNode) jackpotNode->setVisible(!isFreeSpinLook);
}

void SlotsBaseGameView::stopItemWinEffect() {
    workflow.removeFlowsByName("ShowWinLines");
    spinItemsView->showWinShadow(-1);
    spinItemsView->stopAllAnimations();
}

// ---- double-up game --------------------------------------------------------------------------------------

void SlotsBaseGameView::onGambleGame() {
    if (gambleGameFlow_) return;
    gambleGameFlow_ = addPushFlow(
        SlotsWorkflowSort::GambleGame, [this] { return create<SlotsGuessPoker>(*this); }, "GambleGame");
    gambleGameFlow_->parent = tableLayer;
    gambleGameFlow_->zOrder = SlotsWidgetZIndex::GambleGame;
}

void SlotsBaseGameView::showGambleGame() {
    isShowGambleGame = true;
    isPlayedGambleGame = false;
    lineView->setVisible(false);
    gambleGameBtn->setVisible(false);
    control->setButtonEnabled(false);
    control->enableHighRollerButton(false);
    if (gambleGameBg_ || !Engine::get().files().exists(getGambleGameBgPath())) return;
    gambleGameBg_ = tableLayer->add(create<Sprite>(getGambleGameBgPath()), SlotsWidgetZIndex::GambleGameBg);
    gambleGameBg_->setPosition(tableFg->position() + state().machineConfig->gamblegamePosition);
}

std::string SlotsBaseGameView::getGambleGameBgPath() const {
    return machinePicture("Slots_bg_gamble.png");
}

void SlotsBaseGameView::onGambleGameChipsChange(Chips stake) {
    control->setShowWinValue(stake);
}

bool SlotsBaseGameView::leaveGambleGame() {
    if (!isShowGambleGame || !gambleGameFlow_) return false;
    const auto game = std::dynamic_pointer_cast<SlotsGuessPoker>(gambleGameFlow_->effectWidget);
    if (game) game->cashOut();
    return game != nullptr;
}

void SlotsBaseGameView::onLeaveGambleGame(Chips) {
    if (!std::exchange(isShowGambleGame, false)) return;
    if (const auto step = std::exchange(gambleGameFlow_, nullptr)) {
        step->pauseFlow = false;
        step->popEffect();
    }
    lineView->setVisible(true);
    gambleGameBtn->setVisible(false);
    if (const auto picture = std::exchange(gambleGameBg_, nullptr)) picture->remove();
    control->setButtonEnabled(true);
    control->enableHighRollerButton(true);
    control->refreshChips();
}

// ---- bonus game ------------------------------------------------------------------------------------------

void SlotsBaseGameView::onBonusChooseCompleted() {
    setPlayerPanelVisibleWithChildren(false);
    gambleGameBtn->setVisible(false);
}

void SlotsBaseGameView::onBonusGameCompleted() {
    if (isFreeSpin || isTournament) return;
    setPlayerPanelVisibleWithChildren(true);
    control->showGambleGameBtn(state().win > 0);  // a refused game may have left nothing to double
}

// ---- pop-ups ---------------------------------------------------------------------------------------------

void SlotsBaseGameView::showLevelUpWidget() {
    levelupBonus = host::SessionManager::sharedManager().getLevelUpChips();
    addPushFlow(
        SlotsWorkflowSort::LevelUp, [] { return create<SlotsLevelUpWidget>(); }, "LevelUp");
}

void SlotsBaseGameView::onCollectLevelupBonus(bool isFlyCoins) {
    if (isFlyCoins) {
        control->flyCoins();
    } else {
        control->setDelayAddingChips("LevelUp", 0);
    }
}

void SlotsBaseGameView::showBankruptWidget(int remain, Chips bonus) {
    addPushFlow(
        SlotsWorkflowSort::Bankrupt,
        [remain, bonus] { return create<BrokeWidget>(BrokeWidgetArgs{.remain = remain, .bonus = bonus}); },
        "Bankrupt")
        ->position = screenSize().center();
}

void SlotsBaseGameView::showHurrahWidget(int remain, std::function<void()> onLeave) {
    const auto leave = guarded(this, [onLeave = std::move(onLeave)](SlotsBaseGameView& view) {
        view.workflow.removeFlowsByName("Hurrah");
        view.control->refreshSpinButton();
        onLeave();
    });
    const auto step = create<SlotsFlowPushViewItem>("Hurrah", SlotsWorkflowSort::Bankrupt, [remain, leave] {
        const auto page = host::HurrahWidget::create(remain);
        page->setLeaveCallback(leave);
        host::ModalViewManager::sharedInstance().showWidget(page);
    });
    step->pauseFlow = true;
    workflow.addFlow(step);
}

void SlotsBaseGameView::showHighRoller(bool isOn) {
    state().isHighRoller = isOn;
}

void SlotsBaseGameView::checkHighRoller() {
    if (state().isHighRoller) showHighRoller(true);
}

void SlotsBaseGameView::showAutoSpinTip() {
    SlotsAutoSpinTip::show(*this);
}

// ---- failures --------------------------------------------------------------------------------------------

void SlotsBaseGameView::receiveErrorOrSuccessMessage(
    const host::GameServiceErrorOrSuccessResponseMessage& result) {
    if (result.succeeded) return;
    if (result.command == "spin") refuseSpin(result);
    if (result.command == "claimuserjackpot") control->setPauseAddingChips(false);
}

void SlotsBaseGameView::refuseSpin(const host::GameServiceErrorOrSuccessResponseMessage& result) {
    if (edition().offersChipsWhenRefused() && result.errorCode == NOT_ENOUGH_CHIPS) {
        add(create<SlotsChipNeeded>(gameData().getChips(), state().getTotalBet()),
            SlotsWidgetZIndex::PushWidget);
        return;
    }
    spinItemsView->receiveSpinError();
    Log::write(LogLevel::Message, "[spin error!] [ recieve extension message: " + result.errorMessage + "]");
}

void SlotsBaseGameView::showTimeOutTip() {
    if (!std::exchange(hasSendLog_, true)) host::ScriptProxy::autoSendLog();
    constexpr const char* TIP = "TimeOutTip";
    if (childByName(TIP)) return;  // one is enough when every spin of an auto spin fails
    const auto tip =
        add(create<CommTip>(CommTipArgs{.title = "Tips", .content = "Play session is not valid"}),
            SlotsWidgetZIndex::AboveAll);
    tip->setName(TIP);
    tip->setPosition(screenSize().center());
}

}  // namespace slots
