#include "host/widget/HourlyBonus.h"

#include "host/HostContext.h"
#include "host/HostEvents.h"
#include "host/service/HostCommands.h"
#include "host/session/SessionManager.h"
#include "host/widget/HallFlyCoinEffect.h"
#include "server/hall/Calendar.h"

namespace host {

namespace {

constexpr double SECONDS_BETWEEN_QUESTIONS = 10;

SessionManager& session() {
    return SessionManager::sharedManager();
}

}  // namespace

HourlyBonus::HourlyBonus(std::function<engine::Point()> coinsFrom) : coinsFrom_(std::move(coinsFrom)) {
    const auto hear = [this](engine::Subscription subscription) {
        subscriptions_.push_back(std::move(subscription));
    };
    hear(events().on<GetSpecialBonusTimeFromServerMessage>(
        [this](const auto& answer) { takeAnswer(answer.time, answer.bonus); }));
    hear(events().on<GetSpecialBonusMessage>(
        [this](const auto& next) { receiveGetSpecialBonusMessage(next); }));
    hear(events().on<GameServiceErrorOrSuccessResponseMessage>([this](const auto& result) {
        if (result.command != "specialbonus") return;
        isCollecting_ = false;
        if (!result.succeeded) ask();
    }));
    hear(events().on<LoginGameSucceedMessage>([this](const auto&) { ask(); }));
    hear(events().on<UserVipExchangeCallbackMessage>([this](const auto&) { ask(); }));  // it may be more
}

void HourlyBonus::ask() {
    askAgainAt_ = HostContext::get().now() + SECONDS_BETWEEN_QUESTIONS;
    UserCommand::requestSpecialBonusTime();
}

void HourlyBonus::takeAnswer(int secondsLeft, Chips amount) {
    session().setHoulyBonusRemainTime(secondsLeft);
    askAgainAt_ = 0;
    isReady_ = secondsLeft <= 0;
    if (amount <= 0) return;
    amount_ = amount;
    session().setHourlyBonus(amount);
}

void HourlyBonus::update() {
    const bool isOver = !isReady_ && secondsLeft() == 0;
    const double now = HostContext::get().now();
    if (isOver && server::secondsLeft(askAgainAt_, now, SECONDS_BETWEEN_QUESTIONS) == 0) ask();
}

int HourlyBonus::secondsLeft() const {
    return session().getHoulyBonusRemainTime();
}

void HourlyBonus::collect() {
    if (!isReady_ || isCollecting_) return;
    isCollecting_ = true;
    UserCommand::getSpecialBonus();
}

void HourlyBonus::receiveGetSpecialBonusMessage(const GetSpecialBonusMessage& next) {
    lastPaid_ = next.nbonus;
    letCoinsFly();
    takeAnswer(next.time, next.nbonus);
}

void HourlyBonus::letCoinsFly() const {
    // The chips are credited already: the bars are to show them when the coins have flown in.
    events().post(SetFakeChipNumMessage{lastPaid_});
    auto& coins = HallFlyCoinEffect::sharedInstance();
    coins.setStartPosition(coinsFrom_());
    coins.setEndPosition(coins.getTopBarCoinPos());
    coins.setIsHourlyBonus(true);
    coins.start();
}

}  // namespace host
