#include "host/packs/SlotsResourcePackManager.h"

#include "host/HostContext.h"
#include "host/packs/ResourceUserDefault.h"

namespace host {

SlotsResourcePackManager& SlotsResourcePackManager::sharedInstance() {
    return HostContext::get().slotsPacks();
}

bool SlotsResourcePackManager::isSkinDownload(const std::string& name, const std::string& version) const {
    return ResourceUserDefault::sharedInstance().has(name, version);
}

bool SlotsResourcePackManager::isSkinPackageInDownloadList(const std::string& name) const {
    const auto pack = ResourcePack::create();
    pack->setName(name);
    return isResourcePackInDownloadList(pack);
}

}  // namespace host
