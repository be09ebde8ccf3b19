#include "Slots/App/View/Public/SlotsPlayerPopups.h"

#include "Common/GameLog.h"
#include "Common/Widget/CommTip.h"
#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/ResultFlowItem/SlotsFlowPushEffectItem.h"
#include "Slots/App/Controller/ResultFlowItem/SlotsFlowPushViewItem.h"
#include "Slots/App/Controller/StateManager/SlotsBaseStateManager.h"
#include "Slots/App/Edition.h"
#include "Slots/App/View/Base/SlotsBaseGameView.h"
#include "Slots/App/View/Public/BrokeWidget.h"
#include "Slots/App/View/Public/SlotsLevelUpWidget.h"
#include "Slots/App/View/Public/SlotsRateWidget.h"
#include "host/HostEvents.h"
#include "host/platform/ScriptProxy.h"
#include "host/platform/TimeUtility.h"
#include "host/service/HostCommands.h"
#include "host/session/GameConfigManager.h"
#include "host/session/GameHallChallengeListManager.h"
#include "host/session/SessionManager.h"
#include "host/view/HurrahWidget.h"
#include "host/view/ModalViewManager.h"

namespace slots {
namespace {

constexpr const char* BANKRUPT_REQUEST_STEP = "Help";

}  // namespace

SlotsPlayerPopups::SlotsPlayerPopups(SlotsBaseGameView& gameView)
    : delegate_(gameView),
      foreground_(host::events().on<host::MyAppEnterForegroundEvent>(
          [this](const auto&) { receiveEnterForegroundMessage(); })) {}

void SlotsPlayerPopups::showLevelUpWidget() {
    levelupBonus_ = host::SessionManager::sharedManager().getLevelUpChips();
    delegate_.workflow.addPushFlow({.name = SlotsStep::LevelUp, .sort = SlotsWorkflowSort::LevelUp},
                                   [] { return create<SlotsLevelUpWidget>(); });
}

// ---- free chips ------------------------------------------------------------------------------------------

void SlotsPlayerPopups::queueBankruptCheck(double delay) {
    constexpr const char* STEP = "Rest";
    constexpr double RETRY_SECONDS = 1;
    delegate_.workflow.removeFlowsByName(STEP);
    delegate_.workflow.addHandlerFlow({.name = STEP, .sort = SlotsWorkflowSort::Bankrupt, .delay = delay},
                                      [this] {
                                          if (state().freeSpins() || delegate_.isTournament()) return;
                                          if (delegate_.isBehindPage())
                                              return queueBankruptCheck(RETRY_SECONDS);
                                          // Blocks the queue during this step, so that the bonus steps that
                                          // it adds run before the steps queued behind it.
                                          const auto step = delegate_.workflow.getFlowByName(STEP);
                                          step->pauseFlow = step->isMomentary = true;
                                          showHurrahBonus();
                                      });
}

void SlotsPlayerPopups::showHurrahBonus() {
    auto& session = host::SessionManager::sharedManager();
    const host::PlayerInfo* player = session.getPlayerInfo();
    const int left = session.getBrokeRemainCount();
    if (!player || left <= 0) return;
    const Chips chips = player->getChipsNumber();
    const bool isBigPayer = player->getIsBigPay();
    const Chips enough = host::GameConfigManager::getBankruptMaxChips() + (isBigPayer ? 0 : 1);
    if (chips >= std::max(enough, edition().getBetMin())) return;
    if (isBigPayer) {
        addBlockingStep(BANKRUPT_REQUEST_STEP, [] { host::PublicCommand::requestBankruptBonus(true); });
    } else if (host::ScriptProxy::isVungleEnable()) {
        showHurrahWidget(left);
    }
}

void SlotsPlayerPopups::finishBankruptRequest() {
    removeBlockingStep(BANKRUPT_REQUEST_STEP);
}

void SlotsPlayerPopups::showBankruptWidget(int remain, Chips bonus) {
    delegate_.workflow
        .addPushFlow({.name = SlotsStep::Bankrupt, .sort = SlotsWorkflowSort::Bankrupt},
                     [remain, bonus] {
                         return create<BrokeWidget>(BrokeWidgetArgs{.remain = remain, .bonus = bonus});
                     })
        ->position = screenSize().center();
}

void SlotsPlayerPopups::showHurrahWidget(int remain) {
    const auto leave = guarded(
        &delegate_, [](SlotsBaseGameView& view) { view.popups->removeBlockingStep(SlotsStep::Hurrah); });
    addBlockingStep(SlotsStep::Hurrah, [remain, leave] {
        const auto page = host::HurrahWidget::create(remain);
        page->setLeaveCallback(leave);
        host::ModalViewManager::sharedInstance().showWidget(page);
    });
}

void SlotsPlayerPopups::addBlockingStep(const char* name, std::function<void()> begin) {
    const auto step = create<SlotsFlowPushViewItem>(name, SlotsWorkflowSort::Bankrupt, std::move(begin));
    step->pauseFlow = true;
    delegate_.workflow.addFlow(step);
}

void SlotsPlayerPopups::removeBlockingStep(const char* name) {
    delegate_.workflow.removeFlowsByName(name);
}

// ---- failed spins ----------------------------------------------------------------------------------------

void SlotsPlayerPopups::showTimeOutTip() {
    if (!std::exchange(hasSentLog_, true)) host::ScriptProxy::autoSendLog();
    constexpr const char* NAME = "timeOutTip";
    if (delegate_.childByName(NAME)) return;  // keeps an open one, as several spins may fail in a row
    const auto tip = create<CommTip>(CommTipArgs{.title = "Tips", .content = "Play session is not valid"});
    tip->setName(NAME);
    delegate_.openPage(tip, SlotsWidgetZIndex::AboveAll);
}

// ---- rating ----------------------------------------------------------------------------------------------

void SlotsPlayerPopups::addRateFlow() {
    if (state().freeSpins() || delegate_.isTournament() || !isRatingDue()) return;
    if (delegate_.workflow.getFlowByName(SlotsStep::RateUs)) return;
    const Chips reward = host::GameHallChallengeListManager::sharedInstance().getTaskReward(RATE_TASK_ID);
    delegate_.workflow.addPushFlow({.name = SlotsStep::RateUs, .sort = SlotsWorkflowSort::RateUs},
                                   [reward] { return create<SlotsRateWidget>(reward); });
}

bool SlotsPlayerPopups::isRatingDue() const {
    const host::GameHallChallengeListManager& tasks = host::GameHallChallengeListManager::sharedInstance();
    if (!tasks.isRatingOffered() || tasks.getIsTaskCompleted(RATE_TASK_ID)) return false;
    const std::int64_t last = Engine::get().store().getInt("SlotsLastShowRateTimeStamp");
    const auto days = host::TimeUtility::diffDay(host::TimeUtility::getTimeStamp(), last);
    return last == 0 || days > edition().daysBetweenRatePrompts();
}

void SlotsPlayerPopups::receiveEnterForegroundMessage() {
    printAppStateFunctionCallLog("SlotsPlayerPopups:receiveEnterForegroundMessage");
    if (!std::exchange(isGoToStorePage_, false)) return;
    host::UserCommand::getTaskBonus(3000 + RATE_TASK_ID);
}

}  // namespace slots
