#pragma once

#include <array>

#include "server/Protocol.h"

namespace server {

enum class Quest { Spins, Wins, Levels };

struct QuestDefinition {
    Quest kind;
    const char* name;  // also in the picture's name: "hall_quest_spins.png"
    const char* text;  // English; translated in assets/Hall
    int goal;
    Chips reward;
};

// The quests of each day, in the order of the page.
inline constexpr std::array QUESTS{QuestDefinition{Quest::Spins, "spins", "Spin the reels", 50, 5000},
                                   QuestDefinition{Quest::Wins, "wins", "Winning spins", 15, 5000},
                                   QuestDefinition{Quest::Levels, "levels", "Reach a new level", 1, 10000}};

// The player's progress in the daily quests, and rewards not claimed yet.
class DailyQuests {
  public:
    void count(Quest quest, int amount);

    // Returns the quests of the next day, without progress. Finished quests that were not claimed stay
    // claimable.
    DailyQuests forNextDay() const;

    // Claims a finished quest and returns its reward, not multiplied yet; 0 if there is nothing to claim.
    Chips claim(std::int64_t quest);

    // Returns {name, text, done, goal, reward, claimed} for each quest, typed. Rewards are multiplied.
    Json describe(Chips rewardMultiplier) const;

    Json toJson() const;
    static DailyQuests fromJson(const Json& json);

  private:
    std::array<int, QUESTS.size()> done_{};
    std::array<bool, QUESTS.size()> claimed_{};
    std::array<int, QUESTS.size()> unclaimed_{};  // finished on earlier days
};

}  // namespace server
