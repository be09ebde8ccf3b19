#pragma once

#include "Slots/App/View/Public/TopBar.h"

namespace slots {

// The upper bars of play for chips lead back to the hall.
class SlotsPlayTopBar : public TopBar {
  public:
    using TopBar::TopBar;
    void onBack() override;

  private:
    bool hasLeaveRoom_ = false;
};

}  // namespace slots
