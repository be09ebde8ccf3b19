/*
 * Loads the table of themed editions in the constructor and answers lookups by level or machine
 * name from it. A row of bets or multiples applies from its own level up to the next row, so a
 * lookup takes the last row at or below the player's level. Unlock levels and VIP tiers are not
 * read but follow from the order of the machines.
 */
#include "server/machine/ThemeWorlds.h"

#include <fmt/format.h>

#include <algorithm>
#include <stdexcept>

namespace server {

namespace {

// Reads each row of a list, and names the row if one fails. No row may be skipped, since the position of a
// machine determines its unlock level.
template <class Read>
void readRows(const Json& table, const char* list, const Read& read) {
    int number = 0;
    for (const Json& row : table.at(list)) {
        ++number;
        try {
            read(row);
        } catch (const std::exception& error) {
            // Nested lists each add their own prefix, which gives a path such as "editions 2:
            // worlds 1: machines 3: ...".
            throw std::runtime_error(fmt::format("{} {}: {}", list, number, error.what()));
        }
    }
}

}  // namespace

ThemeWorlds::ThemeWorlds(const Json& table) {
    readRows(table, "betList",
             [&](const Json& row) { bets_[row.at("fromLevel")] = row.at("bets").get<std::vector<Chips>>(); });
    // The lookup in bets steps back from the first row above the level, so there must be a row at
    // or below 0.
    if (bets_.empty() || bets_.begin()->first > 0)
        throw std::runtime_error("\"betList\" has no bets for level 0");
    readRows(table, "highRollerBet",
             [&](const Json& row) { multiples_[row.at("fromLevel")] = row.at("multiple"); });
    readRows(table, "editions", [&](const Json& edition) { readEdition(edition); });
    readRows(table, "vipWorld", [&](const Json& machine) { vipMachines_.push_back(machine.at("name")); });
}

void ThemeWorlds::readEdition(const Json& edition) {
    editions_.push_back(edition.at("name"));
    if (edition.at("channel") != editions_.size())
        throw std::runtime_error("\"editions\" must be sorted by \"channel\", beginning with 1");
    // Runs on across the worlds of an edition, so its fifth machine unlocks at level 40 whichever
    // world it is in.
    int level = 0;
    const auto readMachine = [&](const Json& machine) {
        auto& levels = unlockLevels_[machine.at("name")];
        levels.push_back(level);
        // Keeps index and channel in step: a repeat within an edition makes the list too long, and
        // a machine that an earlier edition lacks makes it too short.
        if (levels.size() != editions_.size())
            throw std::runtime_error(machine.at("name").get<std::string>() +
                                     " must be exactly once in each edition");
        level += LEVELS_PER_MACHINE;
    };
    readRows(edition, "worlds", [&](const Json& world) { readRows(world, "machines", readMachine); });
}

const std::vector<Chips>& ThemeWorlds::bets(int level) const {
    return std::prev(bets_.upper_bound(std::max(level, 0)))->second;
}

int ThemeWorlds::multiple(int level) const {
    auto next = multiples_.upper_bound(level);
    return next == multiples_.begin() ? -1 : std::prev(next)->second;
}

int ThemeWorlds::maxHighRollerLevel() const {
    // A row may hold -1 to end the multiples. If 60 gives 50 and 210 gives -1, the search starts
    // at 210 and returns 209.
    int level = multiples_.empty() ? 0 : multiples_.rbegin()->first;
    while (level > 0 && multiple(level) < 0) --level;
    return level;
}

std::vector<int> ThemeWorlds::unlockLevels(const std::string& machine) const {
    auto found = unlockLevels_.find(machine);
    return found == unlockLevels_.end() ? std::vector<int>() : found->second;
}

int ThemeWorlds::vipLevel(const std::string& machine) const {
    auto found = std::find(vipMachines_.begin(), vipMachines_.end(), machine);
    return found == vipMachines_.end() ? 0 : static_cast<int>(found - vipMachines_.begin()) + 1;
}

}  // namespace server
