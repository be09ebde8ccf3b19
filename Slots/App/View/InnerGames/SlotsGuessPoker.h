#pragma once

#include "Slots/App/View/Base/PushedWidget.h"

namespace slots {

/// The double-up game: the player guesses colour or suit of the next card.
class SlotsGuessPoker : public PushedWidget {
  public:
    explicit SlotsGuessPoker(SlotsBaseGameView& gameView);
    /// The player takes what he has; called by the spin button.
    void cashOut();
};

}  // namespace slots
