#include "host/ads/AdManager.h"

#include <algorithm>
#include <cmath>

#include "host/HostContext.h"
#include "host/platform/ScriptProxy.h"
#include "host/session/SessionManager.h"

namespace host {

AdManager& AdManager::sharedInstance() {
    return HostContext::get().adverts();
}

int AdManager::getFirstPaymentTimeLeft() const {
    const PlayerInfo* player = SessionManager::sharedManager().getPlayerInfo();
    const double left = player ? player->getFirstPaymentUntil() - HostContext::get().now() : 0;
    return std::max(0, static_cast<int>(std::ceil(left)));
}

void AdManager::showFirstPayment() const {
    ScriptProxy::displayStoreView(1, "FirstPayment");
}

bool AdManager::showPromotionAdNoChips() const {
    if (getFirstPaymentTimeLeft() == 0) return false;
    showFirstPayment();
    return true;
}

}  // namespace host
