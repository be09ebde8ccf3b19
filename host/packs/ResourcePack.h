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
    double getTag() const { return tag_; }
    void setTag(double tag) { tag_ = tag; }
    const std::string& getVersion() const { return version_; }
    void setVersion(const std::string& version) { version_ = version; }
    const std::string& getDownloadPath() const { return downloadPath_; }
    void setDownloadPath(const std::string& path) { downloadPath_ = path; }
    int getCount() const { return count_; }
    void setCount(int count) { count_ = count; }
    const std::string& getVerifyCode() const { return verifyCode_; }
    void setVerifyCode(const std::string& code) { verifyCode_ = code; }

  private:
    std::string name_;
    double tag_ = 0;
    std::string version_;
    std::string downloadPath_;
    int count_ = 1;
    std::string verifyCode_;
};

}  // namespace host
