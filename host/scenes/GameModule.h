#pragma once

#include <string>

#include "engine/base/Ref.h"

namespace host {

// Entry of a game in the casino hall: its name, icon and the entry point that starts it.
class GameModule {
  public:
    static engine::Ref<GameModule> create() { return std::make_shared<GameModule>(); }

    void setModuleName(const std::string& name) { name_ = name; }
    const std::string& getModuleName() const { return name_; }
    void setHallIcon(const std::string& path) { hallIcon_ = path; }
    const std::string& getHallIcon() const { return hallIcon_; }
    void setEntryFile(const std::string& path) { entry_ = path; }
    const std::string& getEntryFile() const { return entry_; }

    // The following setters are for hosts that run games as scripts. Here they have no effect.
    void setModuleImageDir(const std::string&) {}
    void setReleaseEntryFile(const std::string&) {}

  private:
    std::string name_;
    std::string hallIcon_;
    std::string entry_;
};

}  // namespace host
