#pragma once

#include <string>

namespace host {

// Which version of a pack is on this device.
class ResourceUserDefault {
  public:
    static ResourceUserDefault& sharedInstance();

    std::string getDownloadedVersion(const std::string& name) const;  // "" = none
    void setDownloadedVersion(const std::string& name, const std::string& version);
};

}  // namespace host
