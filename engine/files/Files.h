#pragma once

#include <optional>
#include <string>
#include <vector>

namespace engine {

// Finds files by their logical path ("Slots/slotFarm/...") below the search roots, in the order of the roots.
// Paths can't lead out of a root.
class Files {
  public:
    explicit Files(std::vector<std::string> roots) : roots_(std::move(roots)) {}

    bool exists(const std::string& path) const { return !resolve(path).empty(); }
    std::string resolve(const std::string& path) const;  // "" = not found
    std::optional<std::string> read(const std::string& path) const;

  private:
    std::vector<std::string> roots_;
};

}  // namespace engine
