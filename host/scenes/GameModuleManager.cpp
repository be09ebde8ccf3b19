#include "host/scenes/GameModuleManager.h"

#include <algorithm>

#include "host/platform/ScriptProxy.h"

namespace host {

void GameModuleManager::registerModule(const engine::Ref<GameModule>& module) {
    auto same = std::find_if(modules_.begin(), modules_.end(), [&](const engine::Ref<GameModule>& known) {
        return known->getModuleName() == module->getModuleName();
    });
    if (same == modules_.end()) {
        modules_.push_back(module);
    } else {
        *same = module;
    }
}

void GameModuleManager::start(const GameModule& module) {
    ScriptProxy::executeScriptFile(module.getEntryFile());
}

}  // namespace host
