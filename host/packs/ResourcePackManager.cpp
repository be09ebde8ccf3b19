#include "host/packs/ResourcePackManager.h"

#include "host/packs/ResourceUserDefault.h"

namespace host {

bool ResourcePackManager::isResourcePackDownloaded(const engine::Ref<ResourcePack>& pack) const {
    return pack && ResourceUserDefault::sharedInstance().checkVersion(pack->getName(), pack->getVersion());
}

}  // namespace host
