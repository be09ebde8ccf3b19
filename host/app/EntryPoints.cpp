#include "host/app/EntryPoints.h"

#include "engine/Engine.h"
#include "engine/base/ErrorHandler.h"
#include "host/scenes/HostScene.h"

namespace host {

bool ScriptEntries::run(const std::string& path) const {
    auto found = entries_.find(path);
    if (found == entries_.end()) return false;
    engine::protectedCall(found->second);
    return true;
}

void ScriptEntries::runLater(const std::string& path) const {
    auto found = entries_.find(path);
    if (found == entries_.end()) return;
    engine::Engine::get().director().defer([entry = found->second] {
        const auto& scene = engine::Engine::get().director().runningScene();
        const auto leaving = std::dynamic_pointer_cast<HostScene>(scene);
        if (!leaving || !leaving->hasLeaved) entry();  // two taps in one tick lead to one game
    });
}

}  // namespace host
