#pragma once

#include "Common/Prelude.h"

namespace slots {

// The offer for a player's first payment: rises from the lower edge while there is one, tells how long it
// still holds, and now and then makes way for a moment.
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
    double tapCooldown_ = 0;  // until it can be pressed again
};

}  // namespace slots
