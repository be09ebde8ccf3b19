#include "server/hall/RewardHandler.h"

#include <algorithm>
#include <cmath>

#include "server/hall/Prices.h"
#include "server/machine/Bet.h"
#include "server/machine/ThemeWorlds.h"

namespace server {

namespace {

// Number of spins at the smallest total bet that the bankrupt bonus pays for.
constexpr Chips BANKRUPT_BONUS_SPINS = 40;
constexpr Chips VIDEO_REWARD_CHIPS = 2000;

}  // namespace

void RewardHandler::addCommands(CommandTable& table) {
    table.add("bankruptbonus", this, &RewardHandler::bankruptBonus);
    table.add("ratereward", this, &RewardHandler::rateReward);
    table.add("taskbonus", this, &RewardHandler::rateReward);
    table.add("specialbonustime", this, &RewardHandler::specialBonusTime);
    table.add("specialbonus", this, &RewardHandler::specialBonus);
    table.add("purchase", this, &RewardHandler::purchase);
    table.add("videowatched", this, &RewardHandler::videoWatched);
    table.add("dailywheel", this, &RewardHandler::dailyWheel);
    table.add("quests", this, &RewardHandler::quests);
    table.add("claimquest", this, &RewardHandler::claimQuest);
    table.add("festivalgifts", this, &RewardHandler::festivalGifts);
    table.add("openfestivalgift", this, &RewardHandler::openFestivalGift);
}

Chips RewardHandler::minTotalBet() const {
    const Account& account = state_.account;
    if (account.playsThemedWorlds()) return state_.catalogue.worlds().bets(account.level).front();
    const auto first = std::ranges::find(state_.catalogue.machines(), true, &Machine::isPlayable);
    return server::minBet(*first, first->lineCounts.back()).total * account.betRatio();
}

CommandError RewardHandler::bankruptBonus(const Parameters& parameters, Reply& reply) {
    Account& account = state_.account;
    const bool isBankrupt =
        account.chips <= BANKRUPT_MAX_CHIPS || (account.playsThemedWorlds() && account.chips < minTotalBet());
    const Chips bonus = BANKRUPT_BONUS_SPINS * minTotalBet();
    bool given = parameters.number("take", 1) != 0 && isBankrupt && account.daily.bankruptBonusesLeft > 0;
    if (given) {
        account.credit(bonus);
        --account.daily.bankruptBonusesLeft;
        reply.addPlayerUpdate();
    }
    reply.event("BankruptBonusCallbackMessage",
                {{"isGet", given},
                 {"bonus", bonus},
                 {"count", BANKRUPT_BONUSES_PER_DAY - account.daily.bankruptBonusesLeft},
                 {"remain_times", account.daily.bankruptBonusesLeft}});
    return {};
}

CommandError RewardHandler::rateReward(const Parameters&, Reply& reply) {
    if (state_.account.rateRewardTaken) return {ErrorCode::InvalidState, "this reward was already paid"};
    state_.account.rateRewardTaken = true;
    state_.account.credit(RATING_REWARD_CHIPS * state_.account.rewardMultiplier());
    reply.addPlayerUpdate();
    return {};
}

CommandError RewardHandler::specialBonusTime(const Parameters&, Reply& reply) {
    const double left = std::ceil(state_.account.secondsToHourlyBonus(state_.timestamp()));
    reply.event("GetSpecialBonusTimeFromServerMessage",
                {{"time", static_cast<int>(left)}, {"bonus", state_.account.hourlyBonus()}});
    return {};
}

CommandError RewardHandler::specialBonus(const Parameters&, Reply& reply) {
    Account& account = state_.account;
    if (account.secondsToHourlyBonus(state_.timestamp()) > 0)
        return {ErrorCode::InvalidState, "the hourly bonus is not ready"};
    account.credit(account.hourlyBonus());
    account.hourlyBonusTakenAt = state_.timestamp();
    reply.addPlayerUpdate();
    reply.event("GetSpecialBonusMessage", {{"time", static_cast<int>(HOURLY_BONUS_COOLDOWN_SECONDS)},
                                           {"nbonus", account.hourlyBonus()}});
    return {};
}

CommandError RewardHandler::purchase(const Parameters& parameters, Reply& reply) {
    const auto index = static_cast<std::size_t>(parameters.number("pack", -1));
    if (index >= storePacks().size()) return {ErrorCode::BadParameter, "no such pack"};
    const StorePack& pack = storePacks()[index];
    Account& account = state_.account;
    if (account.daily.isPackTaken(index))
        return {ErrorCode::InvalidState, "this pack was already taken today"};
    account.daily.takePack(index);
    account.credit(pack.chips * account.rewardMultiplier() *
                   (account.isFirstPaymentOffered(state_.now) ? FIRST_PAYMENT_MULTIPLIER : 1));
    account.addGems(pack.gems);
    account.hasPurchased = true;
    account.vipExperience += pack.vipExperience;
    while (account.vipLevel < MAX_VIP_LEVEL && account.vipExperience >= account.vipExperienceNeeded())
        ++account.vipLevel;
    reply.addPlayerUpdate();
    reply.event("UserVipExchangeCallbackMessage", nullptr);
    return {};
}

CommandError RewardHandler::videoWatched(const Parameters& parameters, Reply& reply) {
    Account& account = state_.account;
    const auto kind = static_cast<Video>(parameters.number("kind", 0));
    auto& watched = account.daily.videosWatched;
    if (videosLeft(kind, watched) <= 0)
        return {ErrorCode::InvalidState, "no more videos of this kind are rewarded today"};
    switch (kind) {
        case Video::HallChips: {
            const Chips reward = VIDEO_REWARD_CHIPS * account.rewardMultiplier();
            account.credit(reward);
            reply.addPlayerUpdate();
            reply.event("VungleMessageInScript", {{"code", 1},      // watched to the end
                                                  {"bonuspos", 1},  // the video was started in a hall
                                                  {"bonusnum", reward},
                                                  {"playInterval", VIDEO_COOLDOWN_SECONDS}});
            break;
        }
        case Video::DoubleWin:
            account.doubleNextWin = true;
            break;
        case Video::DoubleExperience:
            account.doubleExperienceUntil = state_.now + DOUBLE_EXPERIENCE_SECONDS;
            break;
        default:
            return {ErrorCode::BadParameter, "no such video"};
    }
    watched.push_back(kind);
    reply.addPlayerRecord();
    return {};
}

CommandError RewardHandler::dailyWheel(const Parameters&, Reply& reply) {
    Account& account = state_.account;
    if (!account.daily.isWheelReady)
        return {ErrorCode::InvalidState, "the daily wheel was already used today"};
    account.daily.isWheelReady = false;
    int index = state_.random.below(static_cast<int>(dailyWheelPrizes().size()));
    Chips bonus = dailyWheelPrizes()[static_cast<std::size_t>(index)] * account.rewardMultiplier();
    account.credit(bonus);
    reply.addPlayerUpdate();
    reply.event("DailyWheelCallbackMessage", {{"index", index}, {"bonus", bonus}});
    return {};
}

CommandError RewardHandler::quests(const Parameters&, Reply& reply) {
    reply.addPlayerRecord();
    return {};
}

CommandError RewardHandler::claimQuest(const Parameters& parameters, Reply& reply) {
    const Chips reward = state_.account.daily.quests.claim(parameters.number("quest", -1));
    if (reward == 0) return {ErrorCode::InvalidState, "this quest has no reward to claim"};
    state_.account.credit(reward * state_.account.rewardMultiplier());
    reply.addPlayerUpdate();
    return {};
}

CommandError RewardHandler::festivalGifts(const Parameters&, Reply& reply) {
    reply.addPlayerRecord();
    reply.event("GetFestivalGiftsMessage", nullptr);
    return {};
}

CommandError RewardHandler::openFestivalGift(const Parameters&, Reply& reply) {
    Account& account = state_.account;
    if (account.festivalGifts <= 0) return {ErrorCode::InvalidState, "there is no gift to open"};
    --account.festivalGifts;
    account.credit(FESTIVAL_GIFT_CHIPS * account.rewardMultiplier());
    reply.addPlayerUpdate();
    reply.event("GetFestivalGiftsMessage", nullptr);
    return {};
}

}  // namespace server
