#pragma once

#include <map>
#include <set>
#include <string>

namespace host {

// Which version of a pack is on this device. All packs are installed with the program, except the few that
// "Config/DownloadPacks.json" lists.
class ResourceUserDefault {
  public:
    ResourceUserDefault();
    static ResourceUserDefault& sharedInstance();

    std::string getDownloadedVersion(const std::string& name) const;  // "" = none
    void setDownloadedVersion(const std::string& name, const std::string& version);
    bool hasVersion(const std::string& name, const std::string& version);
    // Of another game that can be fetched; "" = there is no such game.
    std::string versionOfGame(const std::string& name) const;

  private:
    std::set<std::string> notInstalled_;
    std::map<std::string, std::string> otherGames_;  // with their versions
};

}  // namespace host
