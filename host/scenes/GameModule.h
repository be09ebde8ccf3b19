#pragma once

#include <string>
#include <vector>

#include "engine/base/Ref.h"

namespace host {

// One game of the casino hall.
class GameModule {
  public:
    static engine::Ref<GameModule> create() { return std::make_shared<GameModule>(); }

    void setModuleName(const std::string& name) { name_ = name; }
    const std::string& getModuleName() const { return name_; }
    void setHallIcon(const std::string& path) { hallIcon_ = path; }
    const std::string& getHallIcon() const { return hallIcon_; }
    void setModuleImageDir(const std::string& path) { imageDir_ = path; }
    const std::string& getModuleImageDir() const { return imageDir_; }
    void setEntryFile(const std::string& path) { entry_ = path; }
    const std::string& getEntryFile() const { return entry_; }
    void setReleaseEntryFile(const std::string& path) { releaseEntry_ = path; }
    const std::string& getReleaseEntryFile() const { return releaseEntry_; }

  private:
    std::string name_;
    std::string hallIcon_;
    std::string imageDir_;
    std::string entry_;
    std::string releaseEntry_;
};

}  // namespace host
