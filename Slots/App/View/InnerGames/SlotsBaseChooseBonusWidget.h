#pragma once

#include "Common/Messages.h"
#include "Slots/App/View/Base/SlotsRoomWidgets.h"

namespace slots {

// Base of the pages on which the player picks one of a room's bonus games. The server has chosen already;
// the page asks it which game it will be and takes no tap before it knows.
class SlotsBaseChooseBonusWidget : public PushedWidget {
  public:
    SlotsBaseChooseBonusWidget(ChooseExit handler, SlotsBaseGameView& gameView)
        : delegate(gameView), handler_(std::move(handler)) {}
    void init() override;
    void onEnter() override;

  protected:
    virtual void enterGameCompleted(const SlotsMiniBonusEnterSuccessedMessage& answer) = 0;
    // On to the game that was chosen.
    void closeWidget() { leave(true); }

    SlotsBaseGameView& delegate;

  private:
    void leave(bool isSuccess);

    ChooseExit handler_;
    bool isLeave_ = false;
};

}  // namespace slots
