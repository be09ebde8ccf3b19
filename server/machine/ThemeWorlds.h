#pragma once

#include <map>
#include <string>
#include <vector>

#include "server/Protocol.h"

namespace server {

inline constexpr int LEVELS_PER_MACHINE = 10;  // until the next one opens

// The editions with themed worlds, from the table that the client plays by too: which level opens a machine,
// and what may be staked at which level.
class ThemeWorlds {
  public:
    ThemeWorlds() = default;
    // Throws what is wrong with the table.
    explicit ThemeWorlds(const Json& table);

    // Lowest first, for all lines.
    const std::vector<Chips>& bets(int level) const;
    // Of a high roller, -1 = none at this level.
    int multiple(int level) const;
    // The last one at which there is one.
    int maxHighRollerLevel() const;

    // Names by channel, 1 first.
    const std::vector<std::string>& editions() const { return editions_; }
    bool isEdition(std::int64_t channel) const {
        return channel >= 1 && channel <= static_cast<std::int64_t>(editions_.size());
    }
    // By channel too; empty = in no world.
    std::vector<int> unlockLevels(const std::string& machine) const;
    // Tier that opens it in the VIP world, 0 = not there.
    int vipLevel(const std::string& machine) const;

  private:
    void readEdition(const Json& edition);

    std::map<int, std::vector<Chips>> bets_;  // by the level from which they hold on; so are the multiples
    std::map<int, int> multiples_;
    std::vector<std::string> editions_;
    std::map<std::string, std::vector<int>> unlockLevels_;
    std::vector<std::string> vipMachines_;
};

}  // namespace server
