#include "host/platform/BaseMachineFolder.h"

#include <filesystem>

#include "engine/Engine.h"
#include "engine/base/Json.h"

namespace host {

std::string baseMachineFolder(const std::string& machineFolder) {
    const std::string name = std::filesystem::path(machineFolder).parent_path().filename().string();
    const auto file = engine::Engine::get().files().read(machineFolder + name + ".json");
    const std::string extended =
        file ? engine::jsonValue(engine::parseJson(*file, machineFolder), "extends", std::string()) : "";
    return extended.empty() ? "" : "Slots/" + extended + "/";
}

}  // namespace host
