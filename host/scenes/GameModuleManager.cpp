#include "host/scenes/GameModuleManager.h"

#include "host/platform/ScriptProxy.h"

namespace host {

void GameModuleManager::registerModule(const engine::Ref<GameModule>& module) {
    modules_.push_back(module);
}

void GameModuleManager::start(const GameModule& module) {
    ScriptProxy::executeScriptFile(module.getEntryFile());
}

}  // namespace host
