#include "host/ads/AdManager.h"

#include "host/HostContext.h"

namespace host {

AdManager& AdManager::sharedInstance() {
    return HostContext::get().adverts();
}

}  // namespace host
