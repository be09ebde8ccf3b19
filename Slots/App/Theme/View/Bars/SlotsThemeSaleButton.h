#pragma once

#include "Common/Prelude.h"

namespace slots {

// The button of the first-purchase offer. While the offer is valid, it rises from the lower edge and shows
// the time left. It hides for a few seconds now and then.
class SlotsThemeSaleButton : public Node {
  public:
    void init() override;
    void update(double dt) override;

  private:
    void loadFirstPaymentView(bool isOffered);
    void runSaleAction();
    void stopSaleAction();
    void onSale();

    Ref<Sprite> button_;
    Ref<Label> countdown_;
    TimerHandle tapCooldown_;  // runs until it can be pressed again
};

}  // namespace slots
