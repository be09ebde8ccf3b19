#pragma once

#include <map>
#include <set>
#include <string>

#include "host/SharedInstance.h"

namespace host {

// Versions of the download packs on this device. All packs are installed with the program, except those that
// "Config/DownloadPacks.json" lists.
class ResourceUserDefault : public SharedInstance<ResourceUserDefault> {
  public:
    ResourceUserDefault();

    std::string getDownloadedVersion(const std::string& name) const;  // "" = none, or not recorded yet
    void setDownloadedVersion(const std::string& name, const std::string& version);
    // Whether the device has this version of a pack. Records an installed pack at its first query.
    bool checkVersion(const std::string& name, const std::string& version);
    // Returns the version of another game that can be downloaded; "" = there is no such game.
    std::string versionOfGame(const std::string& name) const;

  private:
    std::set<std::string> notInstalled_;
    std::map<std::string, std::string> otherGames_;  // versions by name
};

}  // namespace host
