#pragma once

#include <string>

#include "engine/base/Ref.h"

namespace host {

// One download: the skin of a machine, a world.
class ResourcePack {
  public:
    static engine::Ref<ResourcePack> create() { return std::make_shared<ResourcePack>(); }

    const std::string& getName() const { return name_; }
    void setName(const std::string& name) { name_ = name; }
    const std::string& getVersion() const { return version_; }
    void setVersion(const std::string& version) { version_ = version; }

    // For a host that loads packs from afar: here they lie beside the game.
    void setTag(double) {}
    void setDownloadPath(const std::string&) {}
    void setCount(int) {}
    void setVerifyCode(const std::string&) {}

  private:
    std::string name_;
    std::string version_;
};

}  // namespace host
