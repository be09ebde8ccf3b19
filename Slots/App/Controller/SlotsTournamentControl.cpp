#include "Slots/App/Controller/SlotsTournamentControl.h"

#include <algorithm>

#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsGameDataManager.h"
#include "Slots/App/Controller/StateManager/SlotsBaseStateManager.h"
#include "Slots/App/View/Base/SlotsBarAnimations.h"
#include "Slots/App/View/Base/SlotsBaseGameView.h"
#include "Slots/App/View/Public/PlayerPanel.h"
#include "Slots/App/View/Tournament/SlotsFlowLevelJackpotItem.h"
#include "Slots/App/View/Tournament/SlotsFlowMJackpotItem.h"
#include "Slots/App/View/Tournament/SlotsFlowShowNoCredits.h"
#include "Slots/App/View/Tournament/SlotsPlayerInTournamentPanel.h"
#include "Slots/App/View/Tournament/SlotsTournamentBanner.h"
#include "Slots/App/View/Tournament/SlotsTournamentBottomBar.h"
#include "Slots/App/View/Tournament/SlotsTournamentNoCredits.h"
#include "Slots/App/View/Tournament/SlotsTournamentTimeOver.h"
#include "Slots/App/View/Tournament/SlotsTournamentTopBar.h"

namespace slots {
namespace {

const bool registered = Controls::all().add<SlotsTournamentControl>("SlotsTournamentControl");

constexpr const char* BACKGROUND = "Slots/tournament/SlotsTournament_bg1.png";
constexpr double END_TIMEOUT_SECONDS = 5;

std::string jackpotHoldReason(int level) {
    return "LevelJackpot_" + std::to_string(level);
}

}  // namespace

void SlotsTournamentControl::init() {
    for (const char* file : {BACKGROUND, "Slots/tournament/Effect/TournamentEffect_score.png"})
        Engine::get().pictures().prefetch(file);
    SlotsBaseControl::init();
}

// ---- bars ------------------------------------------------------------------------------------------------

Ref<TopBar> SlotsTournamentControl::loadTopBar() {
    return create<SlotsTournamentTopBar>(delegate);
}

Ref<BottomBar> SlotsTournamentControl::loadBottomBar() {
    return create<SlotsTournamentBottomBar>(delegate);
}

SlotsTournamentTopBar& SlotsTournamentControl::topBar() const {
    return static_cast<SlotsTournamentTopBar&>(SlotsBaseControl::topBar());
}

SlotsTournamentBottomBar& SlotsTournamentControl::bottomBar() const {
    return static_cast<SlotsTournamentBottomBar&>(SlotsBaseControl::bottomBar());
}

// ---- entry, countdown and end ----------------------------------------------------------------------------

void SlotsTournamentControl::onEnter() {
    changeBackground();
    SlotsTournamentBanner::showWelcomeView(delegate);
    SlotsBaseControl::onEnter();
}

void SlotsTournamentControl::changeBackground() {
    delegate.showTournamentBackground(BACKGROUND);
}

void SlotsTournamentControl::registerEvents() {
    auto& hub = app().notificationCenter;
    subscribe<JoinRoomSucceedMessage>(hub, [this](const auto& message) { joinRoomSucceed(message); });
    subscribe<UpdateRoomMessage>(hub, [this](const auto& message) { setCountdown(message.leftTime, false); });
    subscribe<SlotsTournamentPlayNewMessage>(
        hub, [this](const auto& message) { receiveTournamentStateMessage(message.para); });
    subscribe<SlotsTournamentGetMJackpotMessage>(hub, [this](const auto& jackpot) {
        delegate.workflow.addFlow(create<SlotsFlowMJackpotItem>(jackpot.type, jackpot.win, bottomBar()));
    });
    subscribe<host::SlotsCurrentGameEndMessage>(host::events(),
                                                [this](const auto& end) { onNewTournamentEnd(end); });
}

void SlotsTournamentControl::joinRoomSucceed(const JoinRoomSucceedMessage& message) {
    hasJoined_ = true;
    topBar().isTournamentStart = asksBeforeLeaving();
    SlotsBaseControl::joinRoomSucceed(message);
    setCountdown(message.leftTime, true);
}

void SlotsTournamentControl::setCountdown(std::optional<double> leftTime, bool isInit) {
    if (leftTime.value_or(0) <= 0) return;
    bottomBar().setCountdownTime(*leftTime, isInit);
    // Waits for the message that ends the tournament. If it was lost, entering the room again makes the
    // server send it once more.
    endTimeout_.stop();
    endTimeout_ = delegate.after(*leftTime + END_TIMEOUT_SECONDS,
                                 [] { host::events().post(host::GameBaseSceneNeedReenterRoom{}); });
}

// Moves reels and bars back to their places. The end of the tournament may have closed a game or page that
// had moved them away.
void SlotsTournamentControl::restoreTable() {
    Node& table = *delegate.tableLayer;
    table.stopActions();
    table.setScale(delegate.tableScale());
    table.setPosition(delegate.tablePosition());
    table.setOpacity(255);
    slideBarsIn(delegate, 0);
}

void SlotsTournamentControl::onNewTournamentEnd(const host::SlotsCurrentGameEndMessage& end) {
    if (!hasJoined_) return;  // ignores a message of the previous game
    endTimeout_.stop();
    closePayTableView();
    delegate.add(create<SlotsTournamentTimeOver>(end), SlotsWidgetZIndex::AlertWidget);
    delegate.endPlay();
    restoreTable();
    score_.setMyScore(end.score);
    score_.cleanDelayAddingScore();
    isPausedScore_ = false;
    refreshChips();
    bottomBar().setCountdownTime(0, true);
    bottomBar().showTime(0);
    topBar().isTournamentStart = false;
}

// ---- credits ---------------------------------------------------------------------------------------------

void SlotsTournamentControl::minusSpinOnceChips() {
    shownCredits_ -= state().getTotalBet();
    bottomBar().setMyCredits(shownCredits_);
}

void SlotsTournamentControl::restoreChips() {
    shownCredits_ = currentTournament()->tournamentCredits;
    bottomBar().setCredits(shownCredits_);
}

void SlotsTournamentControl::spinCompleted() {
    checkCreditsEmpty();
}

void SlotsTournamentControl::checkCreditsEmpty() {
    if (shownCredits_ >= state().getTotalBet() || delegate.workflow.getFlowByName(SlotsStep::CreditsEmpty))
        return;
    delegate.workflow.addFlow(create<SlotsFlowShowNoCredits>([this] {
        return create<SlotsTournamentNoCredits>(state().roomName(), *currentTournament(),
                                                score_.state().userScore);
    }));
    bottomBar().stopAutoSpin();
}

// ---- score and ranking -----------------------------------------------------------------------------------

void SlotsTournamentControl::receiveTournamentStateMessage(const TournamentState& tournament) {
    if (!hasJoined_) return;  // ignores a late message of the previous tournament
    score_.receive(tournament);
    receiveLastJackpots(tournament);
    shownCredits_ = tournament.userCredits;
    const bool isBetJustCharged = delegate.isSpinning() && !bottomBar().canStop();
    if (!isBetJustCharged) bottomBar().setCredits(shownCredits_);
    if (std::exchange(isFirstState_, false)) {
        bottomBar().refreshMyScore(score_.shown(), true);
        topBar().setLevelJackpotScore(tournament.userScoreForJackpot, true);
        checkCreditsEmpty();  // in case the player left after the last spin
    }
    checkAndRefreshPlayerList();
}

// Presents level jackpots that a bonus game or a mystery jackpot has won after the last spin. They are shown
// after the pages of these games have closed.
void SlotsTournamentControl::receiveLastJackpots(const TournamentState& tournament) {
    for (const int level : tournament.levelJackpots) {
        holdJackpot(level, currentTournament()->getTournamentLevelJackpotReward(level));
        getLevelJackpot(level, SlotsWorkflowSort::AutoSpin);
        topBar().setLevelJackpotScore(tournament.userScoreForJackpot, false);
    }
}

// Updates the ranking together with the score on screen, not before it.
void SlotsTournamentControl::checkAndRefreshPlayerList() {
    if (isPausedScore_) return;
    if (const auto ranking = score_.takeRanking())
        static_cast<SlotsPlayerInTournamentPanel&>(*delegate.playerView).refreshPlayerList(*ranking);
}

void SlotsTournamentControl::setHoldingWin(Chips win) {
    SlotsBaseControl::setHoldingWin(win);
    score_.setDelayAddingScore("win", win);
}

void SlotsTournamentControl::chipsUppingAfterSpin(Chips win) {
    if (win != 0) SlotsTournamentBanner::showWinValueAnimation(delegate, win);
    SlotsBaseControl::chipsUppingAfterSpin(win);
}

void SlotsTournamentControl::refreshChips(bool) {
    bottomBar().refreshMyScore(score_.shown());
    checkAndRefreshPlayerList();
}

// ---- level jackpots --------------------------------------------------------------------------------------

void SlotsTournamentControl::holdScore() {
    for (const int level : state().result().levelJackpot)
        holdJackpot(level, currentTournament()->getTournamentLevelJackpotReward(level));
}

void SlotsTournamentControl::holdJackpot(int level, Chips amount) {
    score_.setDelayAddingScore(jackpotHoldReason(level), amount);
}

void SlotsTournamentControl::refreshScore(int level, bool animate) {
    score_.setDelayAddingScore(jackpotHoldReason(level), 0);
    bottomBar().refreshMyScore(score_.shown(), !animate);
    checkAndRefreshPlayerList();
}

void SlotsTournamentControl::setPlayerLevel() {
    if (const auto score = state().result().levelJackpotScore) topBar().setLevelJackpotScore(*score, false);
    for (const int level : state().takeLevelJackpots())
        getLevelJackpot(level, SlotsWorkflowSort::LevelJackpot);
}

void SlotsTournamentControl::getLevelJackpot(int level, int sort) {
    const auto step = create<SlotsFlowLevelJackpotItem>(level, topBar(), bottomBar());
    step->flowSort = sort + level;
    step->delayTime = 1;
    delegate.workflow.addFlow(step);
}

}  // namespace slots
