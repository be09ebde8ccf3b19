#pragma once

#include "host/view/DialogView.h"

namespace host {

// The VIP tiers with what each is worth, and how far the player is on the way to the next.
class VipView : public DialogView {
  public:
    static constexpr int TIERS = 5;

    VipView() : DialogView("Hall/Vip") {}
    void init() override;

  private:
    void showTiers();
    void showProgress();
};

}  // namespace host
