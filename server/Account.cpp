#include "server/Account.h"

#include <algorithm>
#include <cmath>

#include "server/hall/Prices.h"
#include "server/machine/Bet.h"
#include "server/store/SavedValues.h"

namespace server {

namespace {

// VIP experience needed for each tier. Purchases give it, and all players have the first tier.
constexpr std::int64_t VIP_EXPERIENCE_NEEDED[] = {0, 100, 500, 2000, 5000};
// Unreachable in play; limits for values from a damaged save file.
constexpr int MAX_LEVEL = 1'000'000;
constexpr int MAX_FESTIVAL_GIFTS = 1'000'000;

}  // namespace

std::int64_t Account::experienceNeeded() const {
    return 20 + 10 * static_cast<std::int64_t>(level);
}

int Account::betRatio() const {
    return playsThemedWorlds() ? 1 : server::betRatio(level);
}

Chips Account::hourlyBonus() const {
    return server::hourlyBonus(level, vipLevel) * rewardMultiplier();
}

void Account::offerFirstPayment(double now) {
    if (!hasPurchased && firstPaymentUntil == 0) firstPaymentUntil = now + FIRST_PAYMENT_OFFER_SECONDS;
}

double Account::doubleExperienceLeft(double now) const {
    return secondsLeft(doubleExperienceUntil, now, DOUBLE_EXPERIENCE_SECONDS);
}

// While the game is closed, only the wall clock counts the hour, so setting it forward brings the bonus
// early. Setting it back afterwards does not bring a second bonus for the same hour.
double Account::secondsToHourlyBonus(const Timestamp& moment) const {
    const double left = secondsLeft(hourlyBonusTakenAt.now + HOURLY_BONUS_COOLDOWN_SECONDS, moment.now,
                                    HOURLY_BONUS_COOLDOWN_SECONDS);
    const double byClock = hourlyBonusTakenAt.wallClock + HOURLY_BONUS_COOLDOWN_SECONDS - moment.wallClock;
    return byClock > left && byClock <= left + HOURLY_BONUS_COOLDOWN_SECONDS ? byClock : left;
}

bool Account::updateDay(const Timestamp& moment) {
    wallClockOffset = moment.wallClock - moment.now;
    constexpr double CLOCK_TOLERANCE_SECONDS = 60;  // the clocks never agree exactly
    const bool isNew = rewardDay.isOver(moment);
    if (isNew) {
        rewardDay.begin(moment);
        const DailyQuests quests = daily.quests.forNextDay();
        daily = {};
        daily.quests = quests;
    }
    const double next = rewardDay.nextAt(moment);
    if (!isNew && std::abs(next - nextDayAt) < CLOCK_TOLERANCE_SECONDS) return false;
    nextDayAt = next;
    return true;
}

void DailyRewards::takePack(std::size_t pack) {
    packsTaken.resize(std::max(packsTaken.size(), pack + 1));
    packsTaken[pack] = true;
}

std::int64_t Account::vipExperienceNeeded() const {
    return vipLevel < MAX_VIP_LEVEL ? VIP_EXPERIENCE_NEEDED[std::max(vipLevel, 0)] : 0;
}

void Account::credit(Chips amount) {
    chips = std::clamp<Chips>(chips + std::clamp(amount, -MAX_CHIPS, MAX_CHIPS), 0, MAX_CHIPS);
}

void Account::addGems(std::int64_t amount) {
    gems = std::clamp<std::int64_t>(gems + amount, 0, MAX_CHIPS);
}

Json Account::playerRecord() const {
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
            {"vipNeed", vipExperienceNeeded()},
            {"isPayed", hasPurchased},
            {"hasRated", rateRewardTaken},
            {"firstPaymentUntil", firstPaymentUntil > 0 ? firstPaymentUntil + wallClockOffset : 0},
            {"packsReadyAt", packsReadyAt},
            {"betMultiplier", playsThemedWorlds() ? Json() : Json(betRatio())},  // worlds have their own bets
            {"presentFactor", rewardMultiplier()},
            {"hourlyBonus", hourlyBonus()},
            {"brokeRemain", daily.bankruptBonusesLeft},
            {"dailyWheelReady", daily.isWheelReady},
            {"dayEndsAt", nextDayAt},
            {"videosWatched", daily.videosWatched},
            {"festivalGifts", festivalGifts},
            {"quests", daily.quests.describe(rewardMultiplier())}};
}

Json Account::playerChipsFields() const {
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
            {"paid", hasPurchased},
            {"firstPaymentUntil", firstPaymentUntil},
            {"hourlyBonusTaken", {{"now", hourlyBonusTakenAt.now}, {"clock", hourlyBonusTakenAt.wallClock}}},
            {"doubleExperienceUntil", doubleExperienceUntil},
            {"doubleNextWin", doubleNextWin},
            {"rateRewardTaken", rateRewardTaken},
            {"festivalGifts", festivalGifts},
            {"presentDay", rewardDay.toJson()},
            {"bankruptLeft", daily.bankruptBonusesLeft},
            {"dailyWheelReady", daily.isWheelReady},
            {"packsTaken", daily.packsTaken},
            {"videosWatched", daily.videosWatched},
            {"quests", daily.quests.toJson()}};
}

void Account::readDailyRewards(const Json& json) {
    // Reads the fields of earlier versions, which saved only the last day or days, and for each store pack
    // the midnight at which it returned.
    const auto days = saved(json, "days", std::vector{saved(json, "bonusDay", -1.0)});
    const double lastDay = days.empty() ? -1 : days.back();
    rewardDay = RewardDay::fromJson(savedObject(json, "presentDay"), lastDay);
    daily.bankruptBonusesLeft =
        savedNumber(json, "bankruptLeft", daily.bankruptBonusesLeft, BANKRUPT_BONUSES_PER_DAY);
    daily.isWheelReady = saved(json, "dailyWheelReady", daily.isWheelReady);
    for (const double readyAt : saved(json, "packsReadyAt", std::vector<double>()))
        daily.packsTaken.push_back(readyAt > lastDay * SECONDS_PER_DAY);
    daily.packsTaken = saved(json, "packsTaken", daily.packsTaken);
    daily.videosWatched = saved(json, "videosWatched", daily.videosWatched);
    daily.quests = DailyQuests::fromJson(savedObject(json, "quests"));
}

Account Account::fromJson(const Json& json) {
    Account account;  // missing values keep the defaults of a new player
    account.userId = savedNumber(json, "userId", account.userId, MAX_CHIPS);
    account.nickname = saved(json, "nickname", account.nickname);
    account.icon = saved(json, "icon", account.icon);
    account.chips = savedChips(json, "chips", account.chips);
    account.gems = savedChips(json, "gems", account.gems);
    account.level = savedNumber(json, "level", account.level, MAX_LEVEL, 1);
    account.experience = savedNumber(json, "experience", account.experience, account.experienceNeeded() - 1);
    account.vipLevel = savedNumber(json, "vipLevel", account.vipLevel, MAX_VIP_LEVEL, 1);
    account.vipExperience = savedChips(json, "vipExperience");
    account.hasPurchased = saved(json, "paid", account.hasPurchased);
    account.firstPaymentUntil = saved(json, "firstPaymentUntil", account.firstPaymentUntil);
    // Reads the fields of earlier versions, which saved only wall-clock times: of the last bonuses, or when
    // the next one was ready.
    const double readyAt = saved(json, "hourlyBonusAt", 0.0);
    const auto bonuses = saved(json, "hourlyBonuses", std::vector{readyAt - HOURLY_BONUS_COOLDOWN_SECONDS});
    const Json& taken = savedObject(json, "hourlyBonusTaken");
    account.hourlyBonusTakenAt = {saved(taken, "now", 0.0),
                                  saved(taken, "clock", bonuses.empty() ? 0 : bonuses.back())};
    account.doubleExperienceUntil = saved(json, "doubleExperienceUntil", account.doubleExperienceUntil);
    account.doubleNextWin = saved(json, "doubleNextWin", account.doubleNextWin);
    account.rateRewardTaken = saved(json, "rateRewardTaken", account.rateRewardTaken);
    account.festivalGifts = savedNumber(json, "festivalGifts", account.festivalGifts, MAX_FESTIVAL_GIFTS);
    account.readDailyRewards(json);
    return account;
}

}  // namespace server
