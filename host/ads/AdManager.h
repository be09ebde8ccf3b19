#pragma once

#include <string>

namespace host {

// Offers to buy. There are none here: the game's own pop-ups come instead.
class AdManager {
  public:
    static AdManager& sharedInstance();

    bool showPromotionAdNoChips() { return false; }  // true only when an offer was shown
    bool checkAd(int, int) { return false; }
    void showAdWithLocation(const std::string&) {}
    void countdownPayment() {}
    void stopCountdownPayment() {}
};

}  // namespace host
