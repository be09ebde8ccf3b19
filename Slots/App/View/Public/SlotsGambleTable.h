#pragma once

#include "Common/Prelude.h"

namespace slots {

class SlotsBaseGameView;
class SlotsFlowPushEffectItem;

// The double-up game on the machine screen: the button that offers it, and its place in front of the reels,
// where SlotsGuessPoker plays it.
class SlotsGambleTable {
  public:
    explicit SlotsGambleTable(SlotsBaseGameView& gameView) : delegate_(gameView) {}

    void loadButton();
    const Ref<Button>& gambleGameBtn() const { return button_; }
    // Shows or hides the button. It stays hidden in tournaments and until all free spins are over.
    void showGambleGameBtn(bool isOffered);

    // Queues the game unless it is queued already.
    void open();
    // Prepares the screen for the game and adds the picture behind its cards.
    void show();
    // Handles the spin button: cashes out, unless a guess awaits its response. Returns false if no game is
    // queued.
    bool cashOut();
    void close();

    bool isShowGambleGame() const;
    // Whether the player has guessed, or a command has failed, since the game was opened.
    bool isPlayedGambleGame = false;
    bool isGettingCard = false;  // from a guess until its response, the game can't be left

  private:
    // Hides the lines and layers over the reels and disables the bottom bar during the double-up game, or
    // restores them.
    void setReelsActive(bool isInPlay);

    SlotsBaseGameView& delegate_;
    Ref<Button> button_;
    Weak<SlotsFlowPushEffectItem> step_;  // queued step that shows the game, if any
    Ref<Sprite> background_;
};

}  // namespace slots
