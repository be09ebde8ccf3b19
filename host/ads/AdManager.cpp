#include "host/ads/AdManager.h"

#include <algorithm>
#include <cmath>
#include <limits>

#include "host/HostContext.h"
#include "host/platform/ScriptProxy.h"
#include "host/session/SessionManager.h"
#include "server/hall/Prices.h"

namespace host {

namespace {

int secondsUntil(double time) {
    return std::max(0, static_cast<int>(std::ceil(time - HostContext::get().now())));
}

}  // namespace

int AdManager::getFirstPaymentTimeLeft() const {
    const PlayerInfo* player = SessionManager::sharedManager().getPlayerInfo();
    return player ? secondsUntil(player->getFirstPaymentUntil()) : 0;
}

bool AdManager::isFirstPaymentOffered() const {
    return getFirstPaymentTimeLeft() > 0 && getStoreTimeLeft(StoreTab::CHIPS) == 0;
}

void AdManager::showFirstPayment() const {
    ScriptProxy::displayStoreView(StoreTab::CHIPS, "FirstPayment");
}

int AdManager::getPackTimeLeft(std::size_t pack) const {
    const PlayerInfo* player = SessionManager::sharedManager().getPlayerInfo();
    return player ? secondsUntil(player->getPackReadyAt(pack)) : 0;
}

int AdManager::getStoreTimeLeft(StoreTab tab) const {
    const auto& packs = server::storePacks();
    int least = std::numeric_limits<int>::max();
    for (std::size_t pack = 0; pack < packs.size(); ++pack)
        if ((tab == StoreTab::CHIPS ? packs[pack].chips : packs[pack].gems) > 0)
            least = std::min(least, getPackTimeLeft(pack));
    return least;
}

bool AdManager::showPromotionAdNoChips() const {
    if (!isFirstPaymentOffered()) return false;
    showFirstPayment();
    return true;
}

}  // namespace host
