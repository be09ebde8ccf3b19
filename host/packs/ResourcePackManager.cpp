#include "host/packs/ResourcePackManager.h"

#include "host/HostContext.h"

namespace host {

ResourcePackManager& ResourcePackManager::sharedInstance() {
    return HostContext::get().packs();
}

}  // namespace host
