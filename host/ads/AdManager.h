#pragma once

#include <cstddef>

#include "host/SharedInstance.h"
#include "host/StoreTab.h"
#include "host/Types.h"

namespace host {

// Offers in the store, with their remaining times.
class AdManager : public SharedInstance<AdManager> {
  public:
    // Returns the seconds for which the first-payment offer (double chips) still lasts; 0 = no offer.
    int getFirstPaymentTimeLeft() const;
    // Whether the first-payment offer is active and a pack of chips is available.
    bool isFirstPaymentOffered() const;
    void showFirstPayment() const;

    // Returns the seconds until a pack of the store is available again; 0 = available. Each pack can be taken
    // once a day.
    int getPackTimeLeft(std::size_t pack) const;
    // Returns the seconds until the first pack on a tab of the store is available.
    int getStoreTimeLeft(StoreTab tab) const;

    // Opens the first-payment offer for a player with too few chips. Returns false if there is no offer.
    bool showPromotionAdNoChips() const;
};

}  // namespace host
