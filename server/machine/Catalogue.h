#pragma once

#include <optional>
#include <string>
#include <vector>

#include "server/machine/Machine.h"
#include "server/machine/ThemeWorlds.h"

namespace server {

// The machines of the catalogue file, and the built-in room of the time-limit tournaments.
class Catalogue {
  public:
    explicit Catalogue(const std::string& assetsRoot);

    const std::vector<Machine>& machines() const { return machines_; }
    const Machine* find(std::int64_t id) const;
    const Machine* find(const std::string& name) const;

    // Names of the editions with themed worlds, from channel 1 on.
    const std::vector<std::string>& editions() const { return worlds().editions(); }
    const ThemeWorlds& worlds() const { return *worlds_; }

    // Returns the channel of an edition, 0 for "" (machines in a lobby); nothing if there is no such edition.
    std::optional<int> findEdition(const std::string& name) const;

    // Errors in the files, "name: error". Machines that are only announced need no file.
    const std::vector<std::string>& errors() const { return errors_; }

  private:
    void readMachines(const std::string& assetsRoot);
    void readWorlds(const std::string& assetsRoot);
    void checkEntries();

    std::vector<Machine> machines_;
    std::shared_ptr<const ThemeWorlds> worlds_ = std::make_shared<ThemeWorlds>();
    std::vector<std::string> errors_;
};

}  // namespace server
