#include "host/app/ScriptEntries.h"

#include "engine/Engine.h"

namespace host {

bool ScriptEntries::run(const std::string& path) const {
    auto found = entries_.find(path);
    if (found == entries_.end()) return false;
    engine::protectedCall(found->second);
    return true;
}

void ScriptEntries::runLater(const std::string& path) const {
    auto found = entries_.find(path);
    if (found != entries_.end()) engine::Engine::get().director().defer(found->second);
}

}  // namespace host
