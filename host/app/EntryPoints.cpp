#include "host/app/EntryPoints.h"

#include "engine/Engine.h"
#include "engine/base/ErrorHandler.h"
#include "host/scenes/HostScene.h"

namespace host {

bool EntryPoints::run(const std::string& path) const {
    auto found = entryPoints_.find(path);
    if (found == entryPoints_.end()) return false;
    engine::protectedCall(found->second);
    return true;
}

void EntryPoints::runLater(const std::string& path) const {
    auto found = entryPoints_.find(path);
    if (found == entryPoints_.end()) return;
    engine::Engine::get().director().defer([entry = found->second] {
        const auto& scene = engine::Engine::get().director().runningScene();
        const auto hostScene = std::dynamic_pointer_cast<HostScene>(scene);
        if (!hostScene || !hostScene->hasLeft) entry();  // ignores a second tap in the same tick
    });
}

}  // namespace host
