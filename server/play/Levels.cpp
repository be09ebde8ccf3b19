#include "server/play/Levels.h"

#include <bit>

namespace server {

namespace {

// Bonus for reaching the next level, and the additional experience that spins give until then.
struct LevelReward {
    Chips bonus;              // chips, times the level
    std::int64_t experience;  // per spin
};

// Beginners in themed worlds have few machines. With additional experience they reach the next one within ten
// minutes at the smallest bet. Their level bonus is lower, so that they get about as many chips per spin as
// others.
LevelReward levelRewardOf(const ServerState& state) {
    const bool isBeginner = state.account.playsThemedWorlds() && state.account.level < LEVELS_PER_MACHINE;
    return isBeginner ? LevelReward{350, 4} : LevelReward{1000, 0};
}

// Doubling the total bet adds at most one point, so that high bets do not bring a hundred levels a day.
std::int64_t experienceOf(Chips totalBet) {
    constexpr Chips EXPERIENCE_BASE_BET = 500;
    return 1 + std::bit_width(static_cast<std::uint64_t>(totalBet / EXPERIENCE_BASE_BET));
}

void unlockMachines(const ServerState& state, int fromLevel, int toLevel, Reply& reply) {
    for (const Machine& machine : state.catalogue.machines()) {
        const auto level = state.unlockLevel(machine);
        const auto progress = state.progress.find(machine.id);
        const bool isBought = progress != state.progress.end() && progress->second.isBought;
        const bool opensNow = level && *level > fromLevel && *level <= toLevel;
        if (machine.status >= 1 && opensNow && !isBought)
            reply.progress("unlock", {{"i", machine.id}, {"a", 0}, {"r", 0}, {"g", 0}});
    }
}

}  // namespace

void gainExperience(ServerState& state, Chips totalBet, bool forceLevelUp, Reply& reply) {
    Account& account = state.account;
    std::int64_t gained = experienceOf(totalBet) + levelRewardOf(state).experience;
    if (account.doubleExperienceLeft(state.now) > 0) gained *= 2;
    account.experience += forceLevelUp ? account.experienceNeeded() : gained;

    const int before = account.level;
    const Chips hourlyBefore = account.hourlyBonus();
    const Chips betsBefore = state.betMultiplier();
    Chips chips = 0;
    std::int64_t gems = 0;
    while (account.experience >= account.experienceNeeded()) {
        account.experience -= account.experienceNeeded();
        const Chips bonus = levelRewardOf(state).bonus;
        chips += bonus * ++account.level;
        gems += account.level % 10 == 0 ? 5 : 1;
    }
    if (account.level == before) return;

    account.daily.quests.count(Quest::Levels, account.level - before);
    account.credit(chips);
    account.addGems(gems);
    reply.addPlayerUpdate();
    unlockMachines(state, before, account.level, reply);
    reply.progress("levelup", {{"b", chips},
                               {"l", account.level},
                               {"c", gems},
                               {"hb", hourlyBefore},
                               {"nb", account.hourlyBonus()},
                               {"cb", betsBefore},
                               {"sb", state.betMultiplier()}});
}

}  // namespace server
