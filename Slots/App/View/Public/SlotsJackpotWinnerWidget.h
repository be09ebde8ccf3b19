#pragma once

#include "Common/Prelude.h"
#include "host/HostEvents.h"
#include "host/widget/WebHeadIconView.h"

namespace slots {

// The winner of a room jackpot.
using JackpotWinner = host::SlotsReceiveJackpot;

// The banner that announces a jackpot winner. Its owner slides it in and out.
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
