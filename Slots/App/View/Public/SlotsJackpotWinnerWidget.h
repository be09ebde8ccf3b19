#pragma once

#include <string>

#include "Common/Prelude.h"
#include "host/widget/WebHeadIconView.h"

namespace slots {

// Somebody who has won a room jackpot.
struct JackpotWinner {
    std::string userId, nickName, icon;
    Id machineId = 0;
    Chips jackpotWin = 0;
    int jackpotLevel = 0;  // 0: the room has one jackpot only
};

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
