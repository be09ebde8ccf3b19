#include "host/packs/ResourceUserDefault.h"

#include "engine/Engine.h"
#include "engine/base/Json.h"

namespace host {

namespace {

constexpr const char* PACK_LIST = "Config/DownloadPacks.json";

std::string keyOf(const std::string& name) {
    return name + "PackageVersion";
}

}  // namespace

ResourceUserDefault::ResourceUserDefault() {
    const auto text = engine::Engine::get().files().read(PACK_LIST);
    if (!text) return;
    const auto list = engine::parseJson(*text, PACK_LIST);
    notInstalled_ = engine::jsonValue(list, "notInstalled", notInstalled_);
    otherGames_ = engine::jsonValue(list, "otherGames", otherGames_);
    for (const auto& [name, version] : otherGames_) notInstalled_.insert(name);
}

std::string ResourceUserDefault::versionOfGame(const std::string& name) const {
    const auto game = otherGames_.find(name);
    return game == otherGames_.end() ? "" : game->second;
}

std::string ResourceUserDefault::getDownloadedVersion(const std::string& name) const {
    return engine::Engine::get().store().getText(keyOf(name));
}

void ResourceUserDefault::setDownloadedVersion(const std::string& name, const std::string& version) {
    engine::Engine::get().store().set(keyOf(name), version);
}

bool ResourceUserDefault::checkVersion(const std::string& name, const std::string& version) {
    auto& store = engine::Engine::get().store();
    // Deleted packs have an empty entry.
    if (!store.has(keyOf(name)) && !notInstalled_.count(name)) store.set(keyOf(name), version);
    return store.has(keyOf(name)) && getDownloadedVersion(name) == version;
}

}  // namespace host
