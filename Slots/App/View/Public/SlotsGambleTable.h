#pragma once

#include "Common/Prelude.h"

namespace slots {

class SlotsBaseGameView;
class SlotsFlowPushEffectItem;

// The double-up game as the machine screen has it: the button that offers it, and the place inside the table
// where it is played (SlotsGuessPoker).
class SlotsGambleTable {
  public:
    explicit SlotsGambleTable(SlotsBaseGameView& gameView) : delegate_(gameView) {}

    void loadButton();
    const Ref<Button>& gambleGameBtn() const { return button_; }
    // Only where a win has reached the player: not in free spins, and never in tournaments.
    void showGambleGameBtn(bool isOffered);

    // Queues the game, once.
    void open();
    // The game takes the place of pay lines, bets and whatever lies over the reels.
    void show();
    // The spin button cashes out, or waits for the cards; false when nobody has asked for the game.
    bool cashOut();
    void close();

    bool isShowGambleGame() const { return isOpen_; }
    bool isPlayedGambleGame = false;  // the player has guessed since the game was opened
    bool isGettingCard = false;       // from a guess until its answer: nobody leaves without his chips

  private:
    // What rests while the game is played.
    void setReelsActive(bool isInPlay);

    SlotsBaseGameView& delegate_;
    Ref<Button> button_;
    Weak<SlotsFlowPushEffectItem> step_;  // while it is in the queue
    Ref<Sprite> background_;
    bool isOpen_ = false;
};

}  // namespace slots
