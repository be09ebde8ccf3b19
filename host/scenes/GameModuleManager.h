#pragma once

#include <vector>

#include "host/SharedInstance.h"
#include "host/scenes/GameModule.h"

namespace host {

// Games in the casino hall, in order of registration.
class GameModuleManager : public SharedInstance<GameModuleManager> {
  public:
    void registerModule(const engine::Ref<GameModule>& module);
    const std::vector<engine::Ref<GameModule>>& modules() const { return modules_; }
    // Starts the module's game, or shows that it is not available.
    void start(const GameModule& module);

  private:
    std::vector<engine::Ref<GameModule>> modules_;
};

}  // namespace host
