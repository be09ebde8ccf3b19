#pragma once

#include "Common/Prelude.h"

namespace host {
struct GameServiceErrorOrSuccessResponseMessage;
struct SlotsReceiveJackpot;
}  // namespace host

namespace slots {

class SlotsBaseGameView;

// Handles messages of the host while the machine is on the screen, such as failed requests, jackpot winners
// and gifts.
class SlotsHostListener : public Node {
  public:
    explicit SlotsHostListener(SlotsBaseGameView& gameView) : delegate_(gameView) {}
    void init() override;

  private:
    void receiveErrorOrSuccessMessage(const host::GameServiceErrorOrSuccessResponseMessage& result);
    void handleRefusedSpin(const host::GameServiceErrorOrSuccessResponseMessage& result);
    void receiveSomeoneWinJackpotMessage(const host::SlotsReceiveJackpot& winner);

    SlotsBaseGameView& delegate_;  // the machine screen that owns this listener
};

}  // namespace slots
