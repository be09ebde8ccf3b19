#pragma once

#include <optional>
#include <string>

#include "Common/Messages.h"
#include "Slots/App/View/Base/SlotsRoomWidgets.h"

namespace slots {

// Base of the bonus games. The server has fixed the outcome: a game asks for it with
// sendSelectBonusMessage(), plays it out, collects the win with sendLeaveGameMessage() and ends with
// closeWidget(). Whichever of the last two is answered first, the page leaves with the win in hand.
class SlotsBaseBonusWidget : public PushedWidget {
  public:
    SlotsBaseBonusWidget(SlotsBaseGameView& gameView, BonusGameExit handler)
        : delegate(gameView), handler_(std::move(handler)) {}
    void init() override;
    void tick(double dt) override;

  protected:
    // The outcome. An answer that the game cannot play ends it like a refused command.
    virtual void receiveSelectBonusMessage(const SlotsMiniBonusSelectBonusMessage& /*answer*/) {}
    // Books the win; an override calls the base first.
    virtual void receiveLeaveBonusGameMessage(const SlotsMiniBonusLeaveGameMessage& answer);
    void ExitWithSeviceError();

    void sendSelectBonusMessage();
    void sendLeaveGameMessage();
    void closeWidget() { hasClose_ = true; }

    SlotsBaseGameView& delegate;

  private:
    void leave(Chips win);

    BonusGameExit handler_;
    std::optional<Chips> winChips_;  // nothing until the server has told it
    bool hasClose_ = false;
    bool hasLeft_ = false;
};

}  // namespace slots
