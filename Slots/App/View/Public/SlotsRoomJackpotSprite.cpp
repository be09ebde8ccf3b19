#include "Slots/App/View/Public/SlotsRoomJackpotSprite.h"

#include <algorithm>

#include "Common/Command/Fields.h"
#include "Common/Messages.h"
#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/ResultFlowItem/SlotsFlowHandlerItem.h"
#include "Slots/App/Controller/SlotsControl.h"
#include "Slots/App/Controller/SlotsGameDataManager.h"
#include "Slots/App/Controller/SlotsMachineConfig.h"
#include "Slots/App/Controller/SlotsMachineFiles.h"
#include "Slots/App/Controller/StateManager/SlotsBaseStateManager.h"
#include "Slots/App/View/Base/SlotsBaseGameView.h"
#include "Slots/App/View/Public/SlotsJackpotBetTip.h"
#include "Slots/App/View/Public/SlotsJackpotTicker.h"
#include "Slots/App/View/Public/TopBar.h"
#include "Slots/App/View/SmallHall/SlotsJackpotTitle.h"
#include "engine/skeleton/Skeleton.h"
#include "host/session/SessionManager.h"

namespace slots {
namespace {

constexpr int ABOVE_FIGURES_Z = 21;

// Returns "jackpot", "jackpot_lv2" or "jackpot_lv3".
std::string spineNameOf(std::size_t level) {
    return level == 1 ? "jackpot" : "jackpot_lv" + std::to_string(level);
}

const std::string& roomName() {
    return app().stateManager->roomName();
}

SlotsRoomJackpotValues createValues(std::size_t levelCount) {
    constexpr double DEFAULT_INTERVAL_SECONDS = 30, DEFAULT_SPEED = 5000;  // if the server has sent none
    SlotsGameDataManager& data = gameData();
    const SlotsMachineJackpot* machine = data.getMachineJackpotInfo(roomName());
    if (!machine) return {DEFAULT_INTERVAL_SECONDS, std::vector<double>(levelCount, DEFAULT_SPEED)};
    std::vector<double> speeds(levelCount, data.jackpotSpeed);
    const auto& own = machine->speeds;
    for (std::size_t i = 0; i < std::min(own.size(), levelCount); ++i) speeds[i] = std::max(own[i], 0.0);
    return {data.jackpotInterval, speeds};
}

// Returns the minimum bet of each level.
std::vector<Chips> minBets() {
    return gameData().getSlotsJackpotMinBet(roomName());
}

constexpr Color LOCKED_TINT{130, 130, 130};  // of the values of jackpots that need a higher bet

bool hasPadlock(const SlotsJackpotFigure& look) {
    return look.normal.disabled != look.normal.name;
}

bool checkIsMyWin(const JackpotWinner& winner) {
    const host::PlayerInfo* player = host::SessionManager::sharedManager().getPlayerInfo();
    return player && player->getUserId() == winner.userId;
}

}  // namespace

SlotsRoomJackpotSprite::SlotsRoomJackpotSprite(SlotsBaseGameView& gameView)
    : delegate(gameView), room_(config().room.jackpots), values_(createValues(room_.figures.size())) {}

void SlotsRoomJackpotSprite::init() {
    Node::init();
    // Reserves space for all elements, as the figures' callbacks keep references to them.
    levels.reserve(room_.figures.size());
    for (const SlotsJackpotFigure& look : room_.figures) addLevel(look);
    auto& hub = app().notificationCenter;
    listen<JoinRoomSucceedMessage>(hub,
                                   [this](const auto& message) { setJackpotValues(message.jackpots, true); });
    listen<UpdateRoomMessage>(hub,
                              [this](const auto& message) { setJackpotValues(message.jackpots, false); });
    scheduleUpdate();
}

void SlotsRoomJackpotSprite::addLevel(const SlotsJackpotFigure& look) {
    const int number = static_cast<int>(levels.size() + 1);
    const int z = getJackpotNodeZOrder(number);
    const Point place = Point{screenSize().width, screenSize().height / 2} + getJackpotNodePos(look);
    const auto figure = add(create<Skeleton>(machineResource("Spine/" + spineNameOf(levels.size() + 1))), z);
    figure->setPosition(place);
    figure->setVisible(false);
    const auto label = add(create<BitmapLabel>("font/font_slots_jackpot.fnt"), z + 1);
    label->setPosition(place + look.labelPosition);
    label->setScale(look.labelScale);
    label->setVisible(false);

    Level& level = levels.emplace_back(Level{look, figure, label});
    figure->onEnd([this, &level](int track, const std::string&) { onFigureEnd(level, track); });
    figure->onEvent([this](int, const std::string& event) {
        if (event == "Event3") showWinnerWidget();
    });
}

// ---- counters --------------------------------------------------------------------------------------------

void SlotsRoomJackpotSprite::setJackpotValues(const std::map<int, Chips>& values, bool isInit) {
    for (const auto& [level, value] : values) {
        if (level >= 1 && level <= static_cast<int>(levels.size()))
            values_.setJackpotValue(level, value, isInit);
    }
}

void SlotsRoomJackpotSprite::update(double dt) {
    if (canShowNextWinner() && values_.checkJackpotWinner()) showWinJackpot();
    values_.tick(dt);
    for (std::size_t i = 0; i < levels.size(); ++i) {
        if (const auto value = values_.shownValue(static_cast<int>(i + 1)))
            showJackpot(*levels[i].label, *value, levels[i].layout.labelScale);
    }
}

// ---- entry -----------------------------------------------------------------------------------------------

void SlotsRoomJackpotSprite::showEnterRoomAnimation() {
    for (Level& level : levels) showOneEnterRoomAnimation(level);
}

bool SlotsRoomJackpotSprite::isEntryFinished() const {
    return hasEntered_ && enteringCount_ == 0 && levels.front().figure->visible();
}

void SlotsRoomJackpotSprite::showOneEnterRoomAnimation(Level& level, const std::string& sound) {
    ++enteringCount_;
    level.label->setVisible(false);
    level.figure->setVisible(true);
    level.figure->clearAll();
    std::string entry = animationOf(level.layout.enter, level);
    const std::string again = entry + "-again";  // entry animation for a figure that is still visible
    if (hasEntered_ && level.figure->hasAnimation(again)) entry = again;
    level.figure->set(ENTER, entry, false);
    playSound(sound);
}

void SlotsRoomJackpotSprite::onFigureEnd(Level& level, int track) {
    if (track == WIN) showWinnerWidget();  // in case the animation lacks its event
    if (track == WIN) return;
    playSound("SlotsAudio_jackpot_normal");
    if (track != ENTER) return;
    --enteringCount_;
    level.label->setVisible(true);
    level.figure->queue(NORMAL, animationOf(level.layout.normal, level), true);
    if (!std::exchange(hasEntered_, true)) showJackpotTips();
}

// ---- bets ------------------------------------------------------------------------------------------------

bool SlotsRoomJackpotSprite::checkBetCanWinJackpot(Level& level) {
    const auto index = static_cast<std::size_t>(&level - levels.data());
    const auto needed = minBets();
    level.canWin = index >= needed.size() || app().stateManager->getTotalBet() >= needed[index];
    level.label->setColor(level.canWin ? WHITE : LOCKED_TINT);
    return level.canWin;
}

const std::string& SlotsRoomJackpotSprite::animationOf(const SlotsJackpotAnimation& animation, Level& level) {
    return checkBetCanWinJackpot(level) ? animation.name : animation.disabled;
}

void SlotsRoomJackpotSprite::betChangeEvent() {
    if (!isIdle()) return;
    bool hasChanged = false;
    for (Level& level : levels) {
        const bool couldWin = level.canWin;
        if (checkBetCanWinJackpot(level) == couldWin) continue;
        hasChanged = true;
        if (hasPadlock(level.layout))
            level.figure->set(NORMAL, animationOf(level.layout.normal, level), true);
    }
    if (hasChanged) showJackpotTips();
}

void SlotsRoomJackpotSprite::showJackpotTips() {
    if (!tip_) {
        tip_ = levels.front().figure->add(create<SlotsJackpotBetTip>());
        tip_->setPosition(room_.tipPosition);
    }
    const auto needed = minBets();
    tip_->show(levels.front().canWin, std::to_string(needed.empty() ? 0 : needed.front()));
}

// ---- winners ---------------------------------------------------------------------------------------------

void SlotsRoomJackpotSprite::winJackpot(const JackpotWinner& winner) {
    const bool isMine = checkIsMyWin(winner);
    values_.addWinner(winner, isMine);
    if (isMine) addMyWinFlow(winner.jackpotWin);
}

std::optional<JackpotWinner> SlotsRoomJackpotSprite::pendingWin() const {
    if (!delegate.workflow.getFlowByName(SlotsStep::Jackpot)) return {};
    const JackpotWinner* next = values_.next();
    return next && checkIsMyWin(*next) ? *next : values_.winner();
}

// Queues the celebration of the player's own win. The chips label includes the win when the celebration has
// closed.
void SlotsRoomJackpotSprite::addMyWinFlow(Chips chips) {
    constexpr double MAX_SHOW_SECONDS = 30;  // long enough for another player's win to end first
    constexpr const char* HOLD_REASON = "jackpot";
    delegate.topBar->chips->setDelayAddingChips(HOLD_REASON, chips);
    myWinFlow_ = delegate.workflow.addFlow(
        create<SlotsFlowHandlerItem>(StepOptions{.name = SlotsStep::Jackpot,
                                                 .sort = SlotsWorkflowSort::LevelJackpot + 2,
                                                 .duration = MAX_SHOW_SECONDS,
                                                 .isBlocking = true},
                                     [this] { isMyTurn_ = true; }));
    delegate.workflow.addHandlerFlow({.name = "JackpotPaid", .sort = SlotsWorkflowSort::LevelJackpot + 3},
                                     [this, chips] {
                                         delegate.topBar->chips->setDelayAddingChips(HOLD_REASON, 0);
                                         delegate.control->addShowWinValue(chips);
                                     });
}

bool SlotsRoomJackpotSprite::canShowNextWinner() const {
    const JackpotWinner* next = values_.next();
    if (!next || !isIdle() || delegate.jackpotWinnerWidget->isShowing()) return false;
    if (checkIsMyWin(*next)) return isMyTurn_;
    return !state().freeSpins() && delegate.workflow.checkCanPlay();
}

void SlotsRoomJackpotSprite::showWinJackpot() {
    isWinnerShown_ = false;
    isMyTurn_ = false;
    showWinJackpotAnimation();
}

void SlotsRoomJackpotSprite::showWinJackpotAnimation() {
    Level& level = wonLevel();
    level.figure->clearAll();
    level.figure->set(WIN, animationOf(level.layout.win, level), false);
    playSound(winSound(values_.winner()->jackpotLevel));
}

// Announces another player's win on the banner, or starts the player's own celebration. Then the figure
// enters again.
void SlotsRoomJackpotSprite::showWinnerWidget() {
    if (!values_.winner() || std::exchange(isWinnerShown_, true)) return;
    const JackpotWinner winner = *values_.winner();
    Level& level = wonLevel();
    const auto announce = [this, winner, &level] {
        if (checkIsMyWin(winner)) {
            stopSound(winSound(winner.jackpotLevel));  // as the player's celebration has its own fanfare
            delegate.addJackpotWinFlow(winner.jackpotWin);
            myWinFlow_->finishEarly();
        } else {
            delegate.jackpotWinnerWidget->announce(winner);
            level.label->setVisible(false);
        }
    };
    level.figure->run(act::sequence({act::delay(0.1), act::call(announce),
                                     act::delay(checkIsMyWin(winner) ? 19 : 7), act::call([this, &level] {
                                         values_.endPresentation();
                                         showOneEnterRoomAnimation(level);
                                     })}));
}

void SlotsRoomJackpotSprite::showCoinEffect() {
    playSound("SlotsAudio_jackpot_show_winner");
    playSound("SlotsAudio_win_effect_1");
    const auto coins =
        add(create<Skeleton>("Slots/SlotsCommon/Spine/SlotsCommon_win_effect"), ABOVE_FIGURES_Z);
    coins->setPosition(wonLevel().label->position());
    coins->set(0, "animation", false);
    coins->onEnd([coins = coins.get()](int, const std::string&) { coins->run(act::removeSelf()); });
}

void SlotsRoomJackpotSprite::showValueLabelBigger() {
    const auto& label = wonLevel().label;
    if (values_.winner() && checkIsMyWin(*values_.winner())) return label->setVisible(false);
    label->setZ(ABOVE_FIGURES_Z + 4);
    label->run(act::scaleTo(0.6, 1.5F));
}

}  // namespace slots
