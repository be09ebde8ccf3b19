#include "host/widget/HourlyBonus.h"

#include "host/HostContext.h"
#include "host/HostEvents.h"
#include "host/service/HostCommands.h"
#include "host/session/SessionManager.h"
#include "host/widget/HallFlyCoinEffect.h"
#include "server/hall/Calendar.h"

namespace host {

namespace {

constexpr double REQUEST_INTERVAL_SECONDS = 10;

SessionManager& session() {
    return SessionManager::sharedManager();
}

}  // namespace

HourlyBonus::HourlyBonus(std::function<engine::Point()> coinStart) : coinStart_(std::move(coinStart)) {
    const auto addListener = [this](engine::Subscription subscription) {
        subscriptions_.push_back(std::move(subscription));
    };
    addListener(events().on<GetSpecialBonusTimeFromServerMessage>(
        [this](const auto& response) { updateState(response.time, response.bonus); }));
    addListener(events().on<GetSpecialBonusMessage>(
        [this](const auto& next) { receiveGetSpecialBonusMessage(next); }));
    addListener(events().on<GameServiceErrorOrSuccessResponseMessage>([this](const auto& result) {
        if (result.command != "specialbonus") return;
        isCollecting_ = false;
        if (!result.succeeded) requestTimeLeft();
    }));
    addListener(events().on<LoginGameSucceedMessage>([this](const auto&) { requestTimeLeft(); }));
    addListener(events().on<UserVipExchangeCallbackMessage>(
        [this](const auto&) { requestTimeLeft(); }));  // updates the amount, which depends on the VIP tier
}

void HourlyBonus::requestTimeLeft() {
    nextRequestAt_ = HostContext::get().now() + REQUEST_INTERVAL_SECONDS;
    UserCommand::requestSpecialBonusTime();
}

void HourlyBonus::updateState(int secondsLeft, Chips amount) {
    session().setHoulyBonusRemainTime(secondsLeft);
    nextRequestAt_ = 0;
    isReady_ = secondsLeft <= 0;
    if (amount <= 0) return;
    amount_ = amount;
    session().setHourlyBonus(amount);
}

void HourlyBonus::update() {
    const bool isOver = !isReady_ && secondsLeft() == 0;
    const double now = HostContext::get().now();
    if (isOver && server::secondsLeft(nextRequestAt_, now, REQUEST_INTERVAL_SECONDS) == 0) requestTimeLeft();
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
    startCoinFlight();
    updateState(next.time, next.nbonus);
}

void HourlyBonus::startCoinFlight() const {
    // Hides the bonus, which the account has already, from the chip counter until the coins arrive there.
    auto& coins = HallFlyCoinEffect::sharedInstance();
    coins.hideChips(lastPaid_);
    coins.setStartPosition(coinStart_());
    coins.setIsHourlyBonus(true);
    coins.start();
}

}  // namespace host
