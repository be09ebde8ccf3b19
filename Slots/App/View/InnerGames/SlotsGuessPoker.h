#pragma once

#include <optional>
#include <vector>

#include "Common/Messages.h"
#include "Slots/App/View/Base/PushedWidget.h"
#include "engine/graphics/ScopedSpriteSheet.h"
#include "host/HostEvents.h"

namespace slots {

class PokerCard;

// The double-up game. The player stakes a win on the next card: the right colour doubles it, the right suit
// quadruples it, a wrong guess loses it. The player may go on as long as they win. Where the game has gems,
// they can insure a guess: then a wrong guess returns the stake.
class SlotsGuessPoker : public PushedWidget {
  public:
    explicit SlotsGuessPoker(SlotsBaseGameView& gameView);
    void init() override;
    void onEnter() override;

    // Cashes out and ends the game.
    void leaveGameCallBack();

  protected:
    std::string getWidgetJsonName() const override { return "Slots/GuessPoker/GuessPoker"; }
    void loadUI() override;

  private:
    struct GuessButton {
        Ref<Button> button;
        std::string normal, lit;
    };

    void loadButtons();
    void loadTitles();
    void loadInsurance();

    void receiveCommandResult(const host::GameServiceErrorOrSuccessResponseMessage& result);
    void makeCardBetCompleted(const MiniGuessPokerPlayingMessage& response);
    void guessButtonClickedHandler(int choice);
    void showCardCompleted(const MiniGuessPokerBetMessage& response);

    void showOneCard(int code);
    void pokerFirstMoveEnd();
    void onGambleGameChipsChange();  // shows the stake on the bottom bar
    void showLoss();
    void showWin();
    void setButtonEnable(bool isEnabled);
    void startButtonBlink();
    void lightButtons(bool isLit);

    void onbuyInsurance();
    void refreshInsurance();

    SlotsBaseGameView& delegate_;
    Chips betNum_;            // the stake; 0 after a wrong guess
    Chips cashOutChips_ = 0;  // the payout if the player leaves the game now
    bool isWin_ = true;
    int curGuessChoice_ = -1;
    bool acceptsGuess_ = false;
    bool hasLeft_ = false;

    std::vector<GuessButton> buttons_;
    TimerHandle blinking_;
    bool isLit_ = false;

    Point deck_;
    Ref<PokerCard> curCard_;
    Ref<Sprite> betMult_;

    std::optional<Chips> insuranceCost_;  // in gems; empty if no insurance is offered
    bool buyInsurance_ = false;
    Ref<Node> insuranceBg_;
    Ref<Button> insuranceBtn_;
    Ref<BitmapLabel> insuranceGems_;
    Ref<Sprite> insuranceGemPicture_;  // to the right of the price
    Ref<Label> insuranceText_;
    ScopedSpriteSheet sheet_;
};

}  // namespace slots
