#include "server/Account.h"

#include <algorithm>
#include <cmath>

#include "server/hall/Prices.h"
#include "server/machine/Bet.h"
#include "server/store/SavedValues.h"

namespace server {

namespace {

// Purchases raise the tier; the first tier is everybody's.
constexpr std::int64_t VIP_NEEDS[] = {0, 100, 500, 2000, 5000};
// Nobody gets there; a saved file may say anything.
constexpr int HIGHEST_LEVEL = 1'000'000;
constexpr int MOST_GIFTS = 1'000'000;

}  // namespace

std::int64_t Account::experienceNeeded() const {
    return 20 + 10 * static_cast<std::int64_t>(level);
}

int Account::betRatio() const {
    return playsWorlds() ? 1 : server::betRatio(level);
}

Chips Account::hourlyBonus() const {
    return server::hourlyBonus(level, vipLevel) * presentFactor();
}

void Account::offerFirstPayment(double now) {
    if (!paid && firstPaymentUntil == 0) firstPaymentUntil = now + FIRST_PAYMENT_TIME;
}

double Account::doubleExperienceLeft(double now) const {
    return secondsLeft(doubleExperienceUntil, now, DOUBLE_EXPERIENCE_TIME);
}

// How long the game was closed, only the player's clock can tell: an hour that it shows again pays nothing.
double Account::hourlyBonusIn(const Moment& moment) const {
    const double left =
        secondsLeft(hourlyBonusTaken.now + HOURLY_BONUS_PAUSE, moment.now, HOURLY_BONUS_PAUSE);
    const double byClock = hourlyBonusTaken.clock + HOURLY_BONUS_PAUSE - moment.clock;
    return byClock > left && byClock <= left + HOURLY_BONUS_PAUSE ? byClock : left;
}

bool Account::beginDay(const Moment& moment) {
    clockAhead = moment.clock - moment.now;
    constexpr double TREMBLE = 60;  // the two clocks never agree quite
    const bool isNew = presentDay.isOver(moment);
    if (isNew) {
        presentDay.begin(moment);
        const DailyQuests quests = daily.quests.onNextDay();
        daily = {};
        daily.quests = quests;
    }
    const double next = presentDay.nextAt(moment);
    if (!isNew && std::abs(next - nextDayAt) < TREMBLE) return false;
    nextDayAt = next;
    return true;
}

void DailyPresents::takePack(std::size_t pack) {
    packsTaken.resize(std::max(packsTaken.size(), pack + 1));
    packsTaken[pack] = true;
}

std::int64_t Account::vipNeed() const {
    return vipLevel < HIGHEST_VIP ? VIP_NEEDS[std::max(vipLevel, 0)] : 0;
}

void Account::credit(Chips amount) {
    chips = std::clamp<Chips>(chips + std::clamp(amount, -MOST_CHIPS, MOST_CHIPS), 0, MOST_CHIPS);
}

void Account::addGems(std::int64_t amount) {
    gems = std::clamp<std::int64_t>(gems + amount, 0, MOST_CHIPS);
}

Json Account::record() const {
    std::vector<double> packsReadyAt;
    for (const bool isTaken : daily.packsTaken) packsReadyAt.push_back(isTaken ? nextDayAt : 0);
    return {{"userId", std::to_string(userId)},
            {"nickname", nickname},
            {"icon", icon},
            {"chips", chips},
            {"diamonds", gems},
            {"level", level},
            {"experience", experience},
            {"experienceNeeded", experienceNeeded()},
            {"vipLevel", vipLevel},
            {"vipExperience", vipExperience},
            {"vipNeed", vipNeed()},
            {"isPayed", paid},
            {"hasRated", rateRewardTaken},
            {"firstPaymentUntil", firstPaymentUntil > 0 ? firstPaymentUntil + clockAhead : 0},
            {"packsReadyAt", packsReadyAt},
            {"betMultiplier", playsWorlds() ? Json() : Json(betRatio())},  // those have bets of their own
            {"presentFactor", presentFactor()},
            {"hourlyBonus", hourlyBonus()},
            {"brokeRemain", daily.bankruptLeft},
            {"dailyWheelReady", daily.wheelReady},
            {"dayEndsAt", nextDayAt},
            {"videosWatched", daily.videosWatched},
            {"festivalGifts", festivalGifts},
            {"quests", daily.quests.describe(presentFactor())}};
}

Json Account::roomVariables() const {
    return {{"uid", std::to_string(userId)},        {"nickname", nickname}, {"head", icon},
            {"vipLevel", std::to_string(vipLevel)}, {"vipDate", "0"},       {"diamond", std::to_string(gems)},
            {"chips", std::to_string(chips)}};
}

Json Account::toJson() const {
    return {{"userId", userId},
            {"nickname", nickname},
            {"icon", icon},
            {"chips", chips},
            {"gems", gems},
            {"level", level},
            {"experience", experience},
            {"vipLevel", vipLevel},
            {"vipExperience", vipExperience},
            {"paid", paid},
            {"firstPaymentUntil", firstPaymentUntil},
            {"hourlyBonusTaken", {{"now", hourlyBonusTaken.now}, {"clock", hourlyBonusTaken.clock}}},
            {"doubleExperienceUntil", doubleExperienceUntil},
            {"doubleNextWin", doubleNextWin},
            {"rateRewardTaken", rateRewardTaken},
            {"festivalGifts", festivalGifts},
            {"presentDay", presentDay.toJson()},
            {"bankruptLeft", daily.bankruptLeft},
            {"dailyWheelReady", daily.wheelReady},
            {"packsTaken", daily.packsTaken},
            {"videosWatched", daily.videosWatched},
            {"quests", daily.quests.toJson()}};
}

void Account::readDay(const Json& json) {
    // Earlier versions knew the last day or days alone, and at which midnight a pack of the store came again.
    const auto days = saved(json, "days", std::vector{saved(json, "bonusDay", -1.0)});
    const double lastDay = days.empty() ? -1 : days.back();
    presentDay = PresentDay::fromJson(savedTable(json, "presentDay"), lastDay);
    daily.bankruptLeft = savedNumber(json, "bankruptLeft", daily.bankruptLeft, BANKRUPT_BONUSES_A_DAY);
    daily.wheelReady = saved(json, "dailyWheelReady", daily.wheelReady);
    for (const double readyAt : saved(json, "packsReadyAt", std::vector<double>()))
        daily.packsTaken.push_back(readyAt > lastDay * DAY);
    daily.packsTaken = saved(json, "packsTaken", daily.packsTaken);
    daily.videosWatched = saved(json, "videosWatched", daily.videosWatched);
    daily.quests = DailyQuests::fromJson(savedTable(json, "quests"));
}

Account Account::fromJson(const Json& json) {
    Account account;  // a player whose file lacks something has it as everybody had it at first
    account.userId = savedNumber(json, "userId", account.userId, MOST_CHIPS);
    account.nickname = saved(json, "nickname", account.nickname);
    account.icon = saved(json, "icon", account.icon);
    account.chips = savedChips(json, "chips", account.chips);
    account.gems = savedChips(json, "gems", account.gems);
    account.level = savedNumber(json, "level", account.level, HIGHEST_LEVEL, 1);
    account.experience = savedNumber(json, "experience", account.experience, account.experienceNeeded() - 1);
    account.vipLevel = savedNumber(json, "vipLevel", account.vipLevel, HIGHEST_VIP, 1);
    account.vipExperience = savedChips(json, "vipExperience");
    account.paid = saved(json, "paid", account.paid);
    account.firstPaymentUntil = saved(json, "firstPaymentUntil", account.firstPaymentUntil);
    // Earlier versions knew the player's clock alone: the last bonuses by it, or when the next one was ready.
    const double readyAt = saved(json, "hourlyBonusAt", 0.0);
    const auto bonuses = saved(json, "hourlyBonuses", std::vector{readyAt - HOURLY_BONUS_PAUSE});
    const Json& taken = savedTable(json, "hourlyBonusTaken");
    account.hourlyBonusTaken = {saved(taken, "now", 0.0),
                                saved(taken, "clock", bonuses.empty() ? 0 : bonuses.back())};
    account.doubleExperienceUntil = saved(json, "doubleExperienceUntil", account.doubleExperienceUntil);
    account.doubleNextWin = saved(json, "doubleNextWin", account.doubleNextWin);
    account.rateRewardTaken = saved(json, "rateRewardTaken", account.rateRewardTaken);
    account.festivalGifts = savedNumber(json, "festivalGifts", account.festivalGifts, MOST_GIFTS);
    account.readDay(json);
    return account;
}

}  // namespace server
