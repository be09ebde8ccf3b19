#pragma once

#include "Common/Messages.h"
#include "Slots/App/View/Base/SlotsRoomWidgets.h"

namespace slots {

// Base class of the pages where the player picks one of a room's bonus games. The server chooses the game,
// whatever the player picks: the page requests it and closes after the response.
class SlotsBaseChooseBonusWidget : public PushedWidget {
  public:
    SlotsBaseChooseBonusWidget(ChooseExit handler, SlotsBaseGameView& gameView)
        : delegate(gameView), handler_(std::move(handler)) {}
    void init() override;
    void onEnter() override;

  protected:
    virtual void enterGameCompleted(const SlotsMiniBonusEnterSucceededMessage& response) = 0;
    // Continues with the chosen game.
    void closeWidget() { handler_(true); }

    SlotsBaseGameView& delegate;

  private:
    ChooseExit handler_;
};

}  // namespace slots
