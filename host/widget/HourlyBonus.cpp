/*
 * Keeps the countdown and the amount of the bonus in step with the server. Both the time response
 * and the payment message end in updateState(), which writes the countdown to the session and the
 * ready flag to this object. update() asks again when the countdown reaches zero, and collect()
 * sends the claim, whose payment message starts the coins and the next wait.
 */
#include "host/widget/HourlyBonus.h"

#include "engine/base/Json.h"
#include "host/HostEvents.h"
#include "host/service/HostCommands.h"
#include "host/session/SessionManager.h"
#include "host/widget/HallFlyCoinEffect.h"

namespace host {

namespace {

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
    // A failed claim doesn't change isReady_ here, so the time is requested again to get the state
    // from the server.
    addListener(events().on<GameServiceErrorOrSuccessResponseMessage>([](const auto& result) {
        if (result.command == "specialbonus" && !result.succeeded) UserCommand::requestSpecialBonusTime();
    }));
    addListener(
        events().on<LoginGameSucceedMessage>([](const auto&) { UserCommand::requestSpecialBonusTime(); }));
    addListener(events().on<UserVipExchangeCallbackMessage>(
        [](const auto&) { UserCommand::requestSpecialBonusTime(); }));  // the amount depends on the VIP tier
}

// An amount of 0 or less keeps the last known one: (0, 0) after (3600, 500) makes the bonus ready
// with 500.
void HourlyBonus::updateState(int secondsLeft, Chips amount) {
    session().setHourlyBonusRemainTime(secondsLeft);
    isReady_ = secondsLeft <= 0;
    if (amount <= 0) return;
    amount_ = amount;
    session().setHourlyBonus(amount);
}

void HourlyBonus::update() {
    // A ready bonus needs no request. The pending check below keeps the following ticks from
    // repeating a request that is under way.
    const bool isDue = !isReady_ && (amount_ == 0 || secondsLeft() == 0);
    if (isDue && !UserCommand::isPending("specialbonustime", Json::object()))
        UserCommand::requestSpecialBonusTime();
}

int HourlyBonus::secondsLeft() const {
    return session().getHourlyBonusRemainTime();
}

bool HourlyBonus::isCollecting() const {
    return UserCommand::isPending("specialbonus", Json::object());
}

void HourlyBonus::collect() {
    if (isReady_ && !isCollecting()) UserCommand::getSpecialBonus();
}

void HourlyBonus::receiveGetSpecialBonusMessage(const GetSpecialBonusMessage& next) {
    // Must be set before startCoinFlight(), which hides this amount.
    lastPaid_ = next.nbonus;
    startCoinFlight();
    updateState(next.time, next.nbonus);
}

void HourlyBonus::startCoinFlight() const {
    // Hides the bonus, which the account has already, until the coins arrive.
    auto& coins = HallFlyCoinEffect::sharedInstance();
    coins.hideChips(lastPaid_);
    coins.setStartPosition(coinStart_());
    coins.setIsHourlyBonus(true);
    coins.start();
}

}  // namespace host
