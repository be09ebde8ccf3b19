#include "server/play/Levels.h"

#include <bit>

namespace server {

namespace {

// What a level brings, and how fast it passes.
struct Pace {
    Chips bonus;              // times the level
    std::int64_t experience;  // of a spin, besides what its stake brings
};

// Whoever begins in the worlds has one machine. The levels until the next one opens take ten minutes at the
// least stake, and pay as much less: as many spins bring about as many chips as elsewhere.
Pace paceOf(const World& world) {
    const bool begins = world.account.playsWorlds() && world.account.level < LEVELS_OF_MACHINE;
    return begins ? Pace{350, 4} : Pace{1000, 0};
}

// Twice the stake brings one point more: who plays high gets on a little faster, not a hundred levels a day.
std::int64_t experienceOf(Chips stake) {
    constexpr Chips SMALL_STAKE = 500;
    return 1 + std::bit_width(static_cast<std::uint64_t>(stake / SMALL_STAKE));
}

void unlockMachines(const World& world, int fromLevel, int toLevel, Reply& reply) {
    for (const Machine& machine : world.catalogue.machines()) {
        const auto level = world.unlockLevel(machine);
        const auto progress = world.progress.find(machine.id);
        const bool isBought = progress != world.progress.end() && progress->second.opened;
        const bool opensNow = level && *level > fromLevel && *level <= toLevel;
        if (machine.status >= 1 && opensNow && !isBought)
            reply.progress("unlock", {{"i", machine.id}, {"a", 0}, {"r", 0}, {"g", 0}});
    }
}

}  // namespace

void gainExperience(World& world, Chips stake, bool levelUpAtOnce, Reply& reply) {
    Account& account = world.account;
    std::int64_t gained = experienceOf(stake) + paceOf(world).experience;
    if (account.doubleExperienceLeft(world.now) > 0) gained *= 2;
    account.experience += levelUpAtOnce ? account.experienceNeeded() : gained;

    const int before = account.level;
    const Chips hourlyBefore = account.hourlyBonus();
    const Chips betsBefore = world.betMultiple();
    Chips chips = 0;
    std::int64_t gems = 0;
    while (account.experience >= account.experienceNeeded()) {
        account.experience -= account.experienceNeeded();
        const Chips bonus = paceOf(world).bonus;
        chips += bonus * ++account.level;
        gems += account.level % 10 == 0 ? 5 : 1;
    }
    if (account.level == before) return;

    account.daily.quests.count(Quest::Levels, account.level - before);
    account.credit(chips);
    account.addGems(gems);
    reply.playerChanged();
    unlockMachines(world, before, account.level, reply);
    reply.progress("levelup", {{"b", chips},
                               {"l", account.level},
                               {"c", gems},
                               {"hb", hourlyBefore},
                               {"nb", account.hourlyBonus()},
                               {"cb", betsBefore},
                               {"sb", world.betMultiple()}});
}

}  // namespace server
