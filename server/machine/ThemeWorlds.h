#pragma once

#include <map>
#include <string>
#include <vector>

#include "server/Protocol.h"

namespace server {

inline constexpr int LEVELS_PER_MACHINE = 10;  // from one unlocked machine to the next

// The editions with themed worlds, read from the table that the client uses too: unlock levels of machines,
// and the bets offered at each level.
class ThemeWorlds {
  public:
    ThemeWorlds() = default;
    // Throws if the table is invalid.
    explicit ThemeWorlds(const Json& table);

    // Returns the total bets, lowest first.
    const std::vector<Chips>& bets(int level) const;
    // Returns the high-roller multiple, -1 = none at this level.
    int multiple(int level) const;
    // Returns the highest level with a high-roller multiple.
    int maxHighRollerLevel() const;

    // Returns the names of the editions by channel, from channel 1 on.
    const std::vector<std::string>& editions() const { return editions_; }
    bool isEdition(std::int64_t channel) const {
        return channel >= 1 && channel <= static_cast<std::int64_t>(editions_.size());
    }
    // Returns the unlock levels by channel; empty = in no world.
    std::vector<int> unlockLevels(const std::string& machine) const;
    // Returns the tier that unlocks the machine in the VIP world, 0 = not there.
    int vipLevel(const std::string& machine) const;

  private:
    void readEdition(const Json& edition);

    // Bets and multiples by the first level that they apply to.
    std::map<int, std::vector<Chips>> bets_;
    std::map<int, int> multiples_;
    std::vector<std::string> editions_;
    std::map<std::string, std::vector<int>> unlockLevels_;
    std::vector<std::string> vipMachines_;
};

}  // namespace server
