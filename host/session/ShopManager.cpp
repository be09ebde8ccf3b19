/*
 * Answers a request for shop items with a refresh message on the next frame.
 */
#include "host/session/ShopManager.h"

#include "host/HostContext.h"
#include "host/HostEvents.h"

namespace host {

void ShopManager::requestItems() {
    HostContext::get().nextFrame([] { events().post(ShopNeedRefreshViewMessage{}); });
}

}  // namespace host
