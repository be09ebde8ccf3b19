#pragma once

#include <optional>
#include <string>
#include <vector>

namespace engine {

// Logical paths ("Slots/slotFarm/...") looked up below the search roots, first root first. No path leaves its
// root.
class Files {
  public:
    explicit Files(std::vector<std::string> roots) : roots_(std::move(roots)) {}

    bool exists(const std::string& path) const { return !resolve(path).empty(); }
    std::string resolve(const std::string& path) const;              // "" = not there
    std::vector<std::string> list(const std::string& folder) const;  // paths of the files in it, by name
    std::optional<std::string> read(const std::string& path) const;

  private:
    std::vector<std::string> roots_;
};

}  // namespace engine
