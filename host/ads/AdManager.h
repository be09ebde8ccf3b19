#pragma once

namespace host {

// Offers to buy, as the server makes them.
class AdManager {
  public:
    static AdManager& sharedInstance();

    // A player's first purchase counts twice for a while; seconds left, 0 = no offer.
    int getFirstPaymentTimeLeft() const;
    void showFirstPayment() const;

    // For a player with too few chips; false when there was nothing to offer, and the game's own pop-up
    // comes.
    bool showPromotionAdNoChips() const;
};

}  // namespace host
