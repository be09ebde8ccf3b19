#include "server/hall/RewardHandler.h"

#include <algorithm>
#include <cmath>

#include "server/hall/Prices.h"
#include "server/machine/Bet.h"
#include "server/machine/ThemeWorlds.h"

namespace server {

namespace {

constexpr Chips BANKRUPT_SPINS = 40;  // that it lasts for at the least stake, if they win nothing
constexpr Chips VIDEO_REWARD = 2000;

}  // namespace

void HostDesk::addCommands(CommandTable& table) {
    table.add("bankruptbonus", this, &HostDesk::bankruptBonus);
    table.add("ratereward", this, &HostDesk::rateReward);
    table.add("taskbonus", this, &HostDesk::rateReward);
    table.add("specialbonustime", this, &HostDesk::specialBonusTime);
    table.add("specialbonus", this, &HostDesk::specialBonus);
    table.add("purchase", this, &HostDesk::purchase);
    table.add("videowatched", this, &HostDesk::videoWatched);
    table.add("dailywheel", this, &HostDesk::dailyWheel);
    table.add("quests", this, &HostDesk::quests);
    table.add("claimquest", this, &HostDesk::claimQuest);
    table.add("festivalgifts", this, &HostDesk::festivalGifts);
    table.add("openfestivalgift", this, &HostDesk::openFestivalGift);
}

Chips HostDesk::leastStake() const {
    const Account& account = world_.account;
    if (account.playsWorlds()) return world_.catalogue.worlds().bets(account.level).front();
    const auto first = std::ranges::find(world_.catalogue.machines(), true, &Machine::playable);
    return server::leastStake(*first, first->lineCounts.back()).total * account.betRatio();
}

Refusal HostDesk::bankruptBonus(const Parameters& parameters, Reply& reply) {
    Account& account = world_.account;
    const bool isPoor = account.chips <= POOR || (account.playsWorlds() && account.chips < leastStake());
    const Chips bonus = BANKRUPT_SPINS * leastStake();
    bool given = parameters.number("take", 1) != 0 && isPoor && account.daily.bankruptLeft > 0;
    if (given) {
        account.credit(bonus);
        --account.daily.bankruptLeft;
        reply.playerChanged();
    }
    reply.event("BankruptBonusCallbackMessage",
                {{"isGet", given},
                 {"bonus", bonus},
                 {"count", BANKRUPT_BONUSES_A_DAY - account.daily.bankruptLeft},
                 {"remain_times", account.daily.bankruptLeft}});
    return {};
}

Refusal HostDesk::rateReward(const Parameters&, Reply& reply) {
    if (world_.account.rateRewardTaken) return {Error::WrongOrder, "this reward was paid before"};
    world_.account.rateRewardTaken = true;
    world_.account.credit(RATE_REWARD * world_.account.presentFactor());
    reply.playerChanged();
    return {};
}

Refusal HostDesk::specialBonusTime(const Parameters&, Reply& reply) {
    const double left = std::ceil(world_.account.hourlyBonusIn(world_.moment()));
    reply.event("GetSpecialBonusTimeFromServerMessage",
                {{"time", static_cast<int>(left)}, {"bonus", world_.account.hourlyBonus()}});
    return {};
}

Refusal HostDesk::specialBonus(const Parameters&, Reply& reply) {
    Account& account = world_.account;
    if (account.hourlyBonusIn(world_.moment()) > 0) return {Error::WrongOrder, "the hour is not over"};
    account.credit(account.hourlyBonus());
    account.hourlyBonusTaken = world_.moment();
    reply.playerChanged();
    reply.event("GetSpecialBonusMessage",
                {{"time", static_cast<int>(HOURLY_BONUS_PAUSE)}, {"nbonus", account.hourlyBonus()}});
    return {};
}

Refusal HostDesk::purchase(const Parameters& parameters, Reply& reply) {
    const auto index = static_cast<std::size_t>(parameters.number("pack", -1));
    if (index >= storePacks().size()) return {Error::BadParameter, "no such pack"};
    const StorePack& pack = storePacks()[index];
    Account& account = world_.account;
    if (account.daily.isPackTaken(index)) return {Error::WrongOrder, "this pack comes again tomorrow"};
    account.daily.takePack(index);
    account.credit(pack.chips * account.presentFactor() *
                   (account.isFirstPaymentOffered(world_.now) ? FIRST_PAYMENT_FACTOR : 1));
    account.addGems(pack.gems);
    account.paid = true;
    account.vipExperience += pack.vipExperience;
    while (account.vipLevel < HIGHEST_VIP && account.vipExperience >= account.vipNeed()) ++account.vipLevel;
    reply.playerChanged();
    reply.event("UserVipExchangeCallbackMessage", nullptr);
    return {};
}

Refusal HostDesk::videoWatched(const Parameters& parameters, Reply& reply) {
    Account& account = world_.account;
    const auto kind = static_cast<Video>(parameters.number("kind", 0));
    auto& watched = account.daily.videosWatched;
    if (videosLeft(kind, watched) <= 0) return {Error::WrongOrder, "it is rewarded again tomorrow"};
    switch (kind) {
        case Video::HallChips: {
            const Chips reward = VIDEO_REWARD * account.presentFactor();
            account.credit(reward);
            reply.playerChanged();
            reply.event("VungleMessageInScript", {{"code", 1},      // watched to the end
                                                  {"bonuspos", 1},  // in a hall
                                                  {"bonusnum", reward},
                                                  {"playInterval", VIDEO_PAUSE}});
            break;
        }
        case Video::DoubleWin:
            account.doubleNextWin = true;
            break;
        case Video::DoubleExperience:
            account.doubleExperienceUntil = world_.now + DOUBLE_EXPERIENCE_TIME;
            break;
        default:
            return {Error::BadParameter, "no such video"};
    }
    watched.push_back(kind);
    reply.playerRecord();
    return {};
}

Refusal HostDesk::dailyWheel(const Parameters&, Reply& reply) {
    Account& account = world_.account;
    if (!account.daily.wheelReady) return {Error::WrongOrder, "the wheel turns once a day"};
    account.daily.wheelReady = false;
    int index = world_.random.below(static_cast<int>(dailyWheelPrizes().size()));
    Chips bonus = dailyWheelPrizes()[static_cast<std::size_t>(index)] * account.presentFactor();
    account.credit(bonus);
    reply.playerChanged();
    reply.event("DailyWheelCallbackMessage", {{"index", index}, {"bonus", bonus}});
    return {};
}

Refusal HostDesk::quests(const Parameters&, Reply& reply) {
    reply.playerRecord();
    return {};
}

Refusal HostDesk::claimQuest(const Parameters& parameters, Reply& reply) {
    const Chips reward = world_.account.daily.quests.claim(parameters.number("quest", -1));
    if (reward == 0) return {Error::WrongOrder, "this quest has nothing to pay"};
    world_.account.credit(reward * world_.account.presentFactor());
    reply.playerChanged();
    return {};
}

Refusal HostDesk::festivalGifts(const Parameters&, Reply& reply) {
    reply.playerRecord();
    reply.event("GetFestivalGiftsMessage", nullptr);
    return {};
}

Refusal HostDesk::openFestivalGift(const Parameters&, Reply& reply) {
    Account& account = world_.account;
    if (account.festivalGifts <= 0) return {Error::WrongOrder, "there is no present to open"};
    --account.festivalGifts;
    account.credit(FESTIVAL_GIFT * account.presentFactor());
    reply.playerChanged();
    reply.event("GetFestivalGiftsMessage", nullptr);
    return {};
}

}  // namespace server
