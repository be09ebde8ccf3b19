#pragma once

#include <string>

#include "engine/base/Ref.h"

namespace host {

// Downloadable pack: the pictures and sounds of a machine (its "skin"), a themed world, or another game.
class ResourcePack {
  public:
    static engine::Ref<ResourcePack> create() { return std::make_shared<ResourcePack>(); }

    const std::string& getName() const { return name_; }
    void setName(const std::string& name) { name_ = name; }
    const std::string& getVersion() const { return version_; }
    void setVersion(const std::string& version) { version_ = version; }

    // The following setters are for hosts that download from a server. Here they have no effect.
    void setTag(double) {}
    void setDownloadPath(const std::string&) {}
    void setCount(int) {}
    void setVerifyCode(const std::string&) {}

  private:
    std::string name_;
    std::string version_;
};

}  // namespace host
