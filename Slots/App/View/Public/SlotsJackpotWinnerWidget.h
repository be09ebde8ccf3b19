#pragma once

#include "Common/Prelude.h"
#include "host/HostEvents.h"
#include "host/widget/WebHeadIconView.h"

namespace slots {

// Somebody who has won a room jackpot.
using JackpotWinner = host::SlotsReceiveJackpot;

// The banner that tells of a jackpot winner; the screen that owns it slides it in and out.
class SlotsJackpotWinnerWidget : public Node {
  public:
    void init() override;
    void refreshUserInfo(const JackpotWinner& winner);

  private:
    Ref<Label> addLine(float y, float fontSize);

    Ref<Sprite> background_;
    Ref<host::WebHeadIconView> head_;
    Ref<Label> name_, text_, chips_;
};

}  // namespace slots
