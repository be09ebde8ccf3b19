#pragma once

#include <cstddef>

#include "host/StoreTab.h"
#include "host/Types.h"

namespace host {

// Offers to buy, as the server makes them.
class AdManager {
  public:
    static AdManager& sharedInstance();

    // At first every pack of chips counts twice: seconds that this still lasts, 0 = no offer.
    int getFirstPaymentTimeLeft() const;
    bool isFirstPaymentOffered() const;  // there is still a pack for which it counts
    void showFirstPayment() const;

    // Each pack of the store can be taken once a day: seconds until it comes again, 0 = it is there.
    int getPackTimeLeft(std::size_t pack) const;
    // Until the first pack on a tab of the store is there.
    int getStoreTimeLeft(StoreTab tab) const;

    // For a player with too few chips; false when there was nothing to offer, and the game's own pop-up
    // comes.
    bool showPromotionAdNoChips() const;
};

}  // namespace host
