#include "server/play/Levels.h"

namespace server {

namespace {

constexpr Chips CHIPS_PER_EXPERIENCE = 2000;
constexpr Chips LEVEL_BONUS = 1000;

void unlockMachines(const World& world, int fromLevel, int toLevel, Reply& reply) {
    for (const Machine& machine : world.catalogue.machines()) {
        int level = world.unlockLevel(machine, world.account.edition);
        if (machine.status >= 1 && level > fromLevel && level <= toLevel)
            reply.progress("unlock", {{"i", machine.id}, {"a", 0}, {"r", 0}, {"g", 0}});
    }
}

}  // namespace

void gainExperience(World& world, Chips stake, bool levelUpAtOnce, Reply& reply) {
    Account& account = world.account;
    std::int64_t gained = 1 + stake / CHIPS_PER_EXPERIENCE;
    if (account.doubleExperienceLeft(world.now) > 0) gained *= 2;
    account.experience += levelUpAtOnce ? account.experienceNeeded() : gained;

    int before = account.level;
    Chips chips = 0;
    std::int64_t gems = 0;
    while (account.experience >= account.experienceNeeded()) {
        account.experience -= account.experienceNeeded();
        ++account.level;
        chips += LEVEL_BONUS * account.level;
        gems += account.level % 10 == 0 ? 5 : 1;
    }
    if (account.level == before) return;

    account.quests.count(Quest::Levels, account.level - before, world.now);
    account.credit(chips);
    account.addGems(gems);
    reply.playerChanged();
    unlockMachines(world, before, account.level, reply);
    reply.progress("levelup", {{"b", chips},
                               {"l", account.level},
                               {"c", gems},
                               {"nb", account.hourlyBonus()},
                               {"sb", account.betRatio()}});
}

}  // namespace server
