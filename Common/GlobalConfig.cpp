#include "Common/GlobalConfig.h"

#include "engine/Engine.h"
#include "host/platform/LocalizeManager.h"

namespace slots {

std::string I18N(const std::string& key) {
    return host::LocalizeManager::sharedInstance().localized(key);
}

LANGUAGETYPE language() {
    return host::LocalizeManager::sharedInstance().getLanguageType();
}

std::string localizedPath() {
    return host::LocalizeManager::sharedInstance().getLocalizedFilePath();
}

std::string localizedSkeleton(const std::string& path) {
    std::string own = path;
    const auto folder = own.rfind("Spine/");
    if (folder == std::string::npos) return path;
    own.insert(folder, localizedPath());
    return engine::Engine::get().files().exists(own + ".json") ? own : path;
}

std::string GLOBAL_FONT_NAME_IOS() {
    return language() == LANGUAGETYPE::ENGLISH ? "Avenir-Black" : "";
}

}  // namespace slots
