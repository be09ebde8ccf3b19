#pragma once

#include <array>

#include "server/Protocol.h"

namespace server {

enum class Quest { Spins, Wins, Levels };

struct QuestDefinition {
    Quest kind;
    const char* name;  // of its picture: "hall_quest_spins.png"
    const char* text;  // English; translated in assets/Hall
    int goal;
    Chips reward;
};

// What is asked of the player each day, as the page lists it.
inline constexpr std::array QUESTS{QuestDefinition{Quest::Spins, "spins", "Spin the reels", 50, 5000},
                                   QuestDefinition{Quest::Wins, "wins", "Winning spins", 15, 5000},
                                   QuestDefinition{Quest::Levels, "levels", "Reach a new level", 1, 10000}};

// What the player has done today for these small rewards.
class DailyQuests {
  public:
    void count(Quest quest, int amount);

    // They begin anew. One that is finished and not paid yet shows until it is; what is done meanwhile
    // counts.
    DailyQuests forNextDay() const;

    // Chips for a finished quest, once; 0 when there is nothing to pay.
    Chips claim(std::int64_t quest);

    // For each quest {name, text, done, goal, reward, claimed}, typed. Rewards count so many times.
    Json describe(Chips rewardMultiplier) const;

    Json toJson() const;
    static DailyQuests fromJson(const Json& json);

  private:
    std::array<int, QUESTS.size()> done_{};
    std::array<bool, QUESTS.size()> claimed_{};
    std::array<int, QUESTS.size()> unclaimed_{};  // finished on days before, and not paid yet
};

}  // namespace server
