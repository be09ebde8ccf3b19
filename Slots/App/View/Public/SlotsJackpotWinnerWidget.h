#pragma once

#include <string>

#include "Common/Prelude.h"

namespace slots {

/// Somebody who has won a room jackpot.
struct JackpotWinner {
    std::string userId, nickName, icon;
    Id machineId = 0;
    Chips jackpotWin = 0;
    int jackpotLevel = 0;  ///< 0: the room has one jackpot only
};

/// The banner that tells of a jackpot winner.
class SlotsJackpotWinnerWidget : public Node {
  public:
    void init() override;
    void refreshUserInfo(const JackpotWinner& winner);
};

}  // namespace slots
