#pragma once

#include <array>

#include "server/Protocol.h"

namespace server {

enum class Quest { Spins, Wins, Levels };
inline constexpr int QUESTS = 3;

// The number of the day that a time lies in.
std::int64_t dayOf(double now);

// What the player has done today for three small rewards. A new day begins with the first deed after
// midnight.
class DailyQuests {
  public:
    void count(Quest quest, int deeds, double now);
    void beginDay(double now);

    // Chips for a finished quest, once a day; 0 when there is nothing to pay.
    Chips claim(int quest, double now);

    // For each quest {done, goal, reward, claimed}, typed.
    Json describe() const;

    Json toJson() const;
    static DailyQuests fromJson(const Json& json);

  private:
    std::int64_t day_ = -1;
    std::array<int, QUESTS> done_{};
    std::array<bool, QUESTS> claimed_{};
};

}  // namespace server
