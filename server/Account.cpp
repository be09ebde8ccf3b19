#include "server/Account.h"

#include <algorithm>

#include "server/store/SavedNumber.h"

namespace server {

namespace {

// Purchases raise the tier; the first tier is everybody's.
constexpr std::int64_t VIP_NEEDS[] = {0, 100, 500, 2000, 5000};
constexpr int HIGHEST_LEVEL = 1'000'000;  // nobody gets there; a saved file may say anything

}  // namespace

std::int64_t Account::experienceNeeded() const {
    return 20 + 10 * static_cast<std::int64_t>(level);
}

int Account::betRatio() const {
    return level < 20 ? 1 : level < 40 ? 2 : level < 60 ? 5 : 10;
}

Chips Account::hourlyBonus() const {
    return 1000 + 500 * static_cast<Chips>(level / 5);  // most levels leave it as it is
}

double Account::hourlyBonusIn(double now) const {
    const double left = hourlyBonusAt - now;
    return left > 0 && left <= HOURLY_BONUS_PAUSE ? left : 0;
}

double Account::doubleExperienceLeft(double now) const {
    const double left = doubleExperienceUntil - now;
    return left > 0 && left <= DOUBLE_EXPERIENCE_TIME ? left : 0;
}

std::int64_t Account::vipNeed() const {
    return VIP_NEEDS[std::clamp(vipLevel, 0, HIGHEST_VIP - 1)];
}

void Account::credit(Chips amount) {
    chips = std::clamp<Chips>(chips + std::clamp(amount, -MOST_CHIPS, MOST_CHIPS), 0, MOST_CHIPS);
}

void Account::addGems(std::int64_t amount) {
    gems = std::clamp<std::int64_t>(gems + amount, 0, MOST_CHIPS);
}

Json Account::record() const {
    return {{"userId", std::to_string(userId)},
            {"nickname", nickname},
            {"icon", icon},
            {"chips", chips},
            {"diamonds", gems},
            {"level", level},
            {"levelPercent", static_cast<int>(100 * experience / experienceNeeded())},
            {"experience", experience},
            {"experienceNeeded", experienceNeeded()},
            {"vipLevel", vipLevel},
            {"vipExperience", vipExperience},
            {"vipNeed", vipNeed()},
            {"isPayed", paid},
            {"betMultiplier", betRatio()},
            {"hourlyBonus", hourlyBonus()},
            {"brokeRemain", bankruptLeft},
            {"dailyWheelReady", dailyWheelReady},
            {"festivalGifts", festivalGifts},
            {"quests", quests.describe()}};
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
            {"bankruptLeft", bankruptLeft},
            {"hourlyBonusAt", hourlyBonusAt},
            {"bonusDay", bonusDay},
            {"dailyWheelReady", dailyWheelReady},
            {"doubleExperienceUntil", doubleExperienceUntil},
            {"doubleNextWin", doubleNextWin},
            {"rateRewardTaken", rateRewardTaken},
            {"festivalGifts", festivalGifts},
            {"quests", quests.toJson()},
            {"edition", edition}};
}

Account Account::fromJson(const Json& json) {
    Account account;
    json.at("userId").get_to(account.userId);
    json.at("nickname").get_to(account.nickname);
    json.at("icon").get_to(account.icon);
    account.chips = savedChips(json, "chips");
    account.gems = savedChips(json, "gems");
    account.level = savedNumber(json, "level", HIGHEST_LEVEL, 1);
    account.experience = savedNumber(json, "experience", account.experienceNeeded() - 1);
    account.vipLevel = savedNumber(json, "vipLevel", HIGHEST_VIP, 1);
    account.vipExperience = savedChips(json, "vipExperience");
    json.at("paid").get_to(account.paid);
    account.bankruptLeft = savedNumber(json, "bankruptLeft", account.bankruptLeft);
    json.at("hourlyBonusAt").get_to(account.hourlyBonusAt);
    json.at("bonusDay").get_to(account.bonusDay);
    json.at("dailyWheelReady").get_to(account.dailyWheelReady);
    json.at("doubleExperienceUntil").get_to(account.doubleExperienceUntil);
    json.at("doubleNextWin").get_to(account.doubleNextWin);
    json.at("rateRewardTaken").get_to(account.rateRewardTaken);
    json.at("edition").get_to(account.edition);
    account.festivalGifts = std::max(0, json.value("festivalGifts", 0));
    if (json.contains("quests")) account.quests = DailyQuests::fromJson(json["quests"]);
    return account;
}

}  // namespace server
