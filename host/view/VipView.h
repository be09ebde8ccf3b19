#pragma once

#include "host/view/DialogView.h"

namespace host {

// Shows the VIP tiers with their benefits, and the player's progress to the next tier.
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
