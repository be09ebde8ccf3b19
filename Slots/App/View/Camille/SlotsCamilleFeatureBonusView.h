#pragma once

#include <functional>
#include <vector>

#include "Common/BaseGameView.h"
#include "engine/graphics/ScopedSpriteSheet.h"

namespace slots {

// Bonus page with eight letters, of which the player opens one. The server has decided the multiplier: the
// chosen letter shows the first value, the others show the rest in random order.
class SlotsCamilleFeatureBonusView : public BaseGameView {
  public:
    static constexpr std::size_t CARDS = 8;

    // `values` has at least one value for each closed letter. `onComplete` runs once, just before the page
    // closes.
    SlotsCamilleFeatureBonusView(std::vector<int> values, std::function<void()> onComplete);
    void onEnter() override;

  protected:
    std::string getWidgetJsonName() const override;
    void loadUI() override;
    // Shows the board. Overrides must call startBlinking when it is in place.
    virtual void showBoard();
    void startBlinking();

    Ref<Node> board;
    std::vector<Ref<Button>> buttonList;

  private:
    void onClickButton(std::size_t picked);
    void showSelectedNum();
    void showOtherCards();
    // Shows a plate with the value on a card, in one of the two fonts of the bonus games.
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
