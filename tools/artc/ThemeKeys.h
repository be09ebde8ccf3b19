#pragma once

#include <map>
#include <set>
#include <string>
#include <vector>

#include "tools/artc/Recipe.h"

namespace artc {

// Records which keys of the themes the recipes read. An unread key is misspelt or unused, and would have no
// effect without a message.
class ThemeKeys {
  public:
    explicit ThemeKeys(const Library& library) : library_(library) {}

    void addReadGroups(const std::string& themes);  // as in a recipe: "slotFarm *plain"
    void addReadKeys(std::string theme, const std::set<std::string>& keys);

    // Returns a line for each key that no recipe reads, and for each group without a recipe.
    std::vector<std::string> describeUnread() const;

  private:
    const Library& library_;
    std::set<std::string> groups_;
    std::map<std::string, std::set<std::string>> keys_;  // by theme
};

}  // namespace artc
