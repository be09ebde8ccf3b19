#pragma once

#include <map>
#include <set>
#include <string>
#include <vector>

#include "tools/artc/Recipe.h"

namespace artc {

// What recipes read of the themes. A key that none reads is misspelt or left over, and nothing else tells:
// the machine is drawn as if it were not there.
class ThemeKeys {
  public:
    explicit ThemeKeys(const Library& library) : library_(library) {}

    void addReadGroups(const std::string& themes);  // as a recipe names them: "slotFarm *plain"
    void addReadKeys(std::string theme, const std::set<std::string>& keys);

    // A line for each key that nobody has read, and for each group that no recipe is for.
    std::vector<std::string> describeUnread() const;

  private:
    const Library& library_;
    std::set<std::string> groups_;
    std::map<std::string, std::set<std::string>> keys_;  // by theme
};

}  // namespace artc
