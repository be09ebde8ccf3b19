#pragma once

#include <vector>

#include "host/scenes/GameModule.h"

namespace host {

// The games that the casino hall offers, in order of registration. A name given again replaces its module.
class GameModuleManager {
  public:
    static GameModuleManager& sharedInstance();

    void registerModule(const engine::Ref<GameModule>& module);
    const std::vector<engine::Ref<GameModule>>& modules() const { return modules_; }
    // Starts the module's game, or tells the player that it is not available.
    void start(const GameModule& module);

  private:
    std::vector<engine::Ref<GameModule>> modules_;
};

}  // namespace host
