#pragma once

#include <functional>
#include <vector>

#include "Common/BaseGameView.h"
#include "engine/graphics/ScopedSpriteSheet.h"

namespace slots {

// Eight letters, of which the player opens one. Which multiplier lies in it is decided: the picked letter
// shows the first value, the others the rest by chance.
class SlotsCamilleFeatureBonusView : public BaseGameView {
  public:
    static constexpr std::size_t CARDS = 8;

    // values: at least as many as there are letters. onComplete runs once, just before the page goes.
    SlotsCamilleFeatureBonusView(std::vector<int> values, std::function<void()> onComplete);
    void onEnter() override;

  protected:
    std::string getWidgetJsonName() const override;
    void loadUI() override;
    // How the board comes on; the letters begin to blink when it calls startBlinking.
    virtual void showBoard();
    void startBlinking();

    Ref<Node> board;
    std::vector<Ref<Button>> buttonList;

  private:
    void onClickButton(std::size_t card);
    void showSelectedNum();
    void showOtherCards();
    // A plate on the card, with the value in one of the two fonts of bonus games.
    Ref<Sprite> showResultEffect(std::size_t card, const std::string& picture, const std::string& font,
                                 int value);
    Point cardPosition(std::size_t card) const;
    void onClose();
    void light(std::size_t card, bool isLit);

    std::vector<int> values_;
    std::function<void()> onComplete_;
    TimerHandle blinking_;
    ScopedSpriteSheet burstSheet_;
    std::size_t selectedIndex_ = CARDS;
    bool isLit_ = false;
};

}  // namespace slots
