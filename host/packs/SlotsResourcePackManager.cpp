#include "host/packs/SlotsResourcePackManager.h"

#include "host/packs/ResourceUserDefault.h"

namespace host {

bool SlotsResourcePackManager::isSkinDownload(const std::string& name, const std::string& version) const {
    return ResourceUserDefault::sharedInstance().checkVersion(name, version);
}

}  // namespace host
