#pragma once

#include <functional>
#include <vector>

#include "Common/BaseGameView.h"
#include "engine/skeleton/Skeleton.h"

namespace slots {

// Eight letters, of which the player opens one. Which multiplier lies in it is decided: the picked letter
// shows the first value, the others the rest by chance. Where the layout has a "hostess", she hands the
// letters over, and is as glad as the picked one deserves.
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
    void pick(std::size_t card);
    void showPrize();
    void showOtherCards();
    void showMissed(std::size_t card, int value);
    Point placeOf(std::size_t card) const;
    void onClose();
    void light(std::size_t card, bool isLit);
    void addHostess();
    void handOver();
    void hostessDoes(const char* animation);

    std::vector<int> values_;
    std::function<void()> onComplete_;
    TimerHandle blinking_;
    Ref<Skeleton> hostess_;
    std::size_t selectedIndex_ = CARDS;
    bool isLit_ = false;
};

}  // namespace slots
