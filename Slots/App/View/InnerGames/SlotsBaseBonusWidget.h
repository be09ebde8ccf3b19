#pragma once

#include <optional>
#include <string>

#include "Common/Messages.h"
#include "Slots/App/View/Base/SlotsRoomWidgets.h"

namespace slots {

// Base class of the bonus games. The server has already fixed the outcome: a game requests it with
// sendSelectBonusMessage(), plays it, collects the win with sendLeaveGameMessage() and ends with
// closeWidget(). The page closes when closeWidget() has been called and the win has arrived, in either order.
class SlotsBaseBonusWidget : public PushedWidget {
  public:
    SlotsBaseBonusWidget(SlotsBaseGameView& gameView, BonusGameExit handler)
        : delegate(gameView), handler_(std::move(handler)) {}
    void init() override;

  protected:
    // Receives the outcome. A response that the game can't play ends the game like a failed command.
    virtual void receiveSelectBonusMessage(const SlotsMiniBonusSelectBonusMessage& /*response*/) {}
    // Stores the win. An override calls the base first.
    virtual void receiveLeaveBonusGameMessage(const SlotsMiniBonusLeaveGameMessage& response);
    void ExitWithServiceError();

    void sendSelectBonusMessage();
    void sendLeaveGameMessage();
    void closeWidget();

    SlotsBaseGameView& delegate;

  private:
    void leaveWhenDone();
    void leave(Chips win);

    BonusGameExit handler_;
    std::optional<Chips> winChips_;  // empty until the server has sent it
    bool isCloseRequested_ = false;
};

}  // namespace slots
