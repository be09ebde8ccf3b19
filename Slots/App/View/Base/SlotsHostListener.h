#pragma once

#include "Common/Prelude.h"

namespace host {
struct GameServiceErrorOrSuccessResponseMessage;
struct SlotsReceiveJackpot;
}  // namespace host

namespace slots {

class SlotsBaseGameView;

// Hears, while the machine is on screen, what the host tells it: refused requests, winners of jackpots,
// gifts.
class SlotsHostListener : public Node {
  public:
    explicit SlotsHostListener(SlotsBaseGameView& gameView) : delegate_(gameView) {}
    void init() override;

  private:
    void receiveErrorOrSuccessMessage(const host::GameServiceErrorOrSuccessResponseMessage& result);
    void handleRefusedSpin(const host::GameServiceErrorOrSuccessResponseMessage& result);
    void receiveSomeoneWinJackpotMessage(const host::SlotsReceiveJackpot& winner);

    SlotsBaseGameView& delegate_;  // its parent
};

}  // namespace slots
