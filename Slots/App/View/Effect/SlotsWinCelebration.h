#pragma once

#include <functional>
#include <string>

#include "Common/Prelude.h"
#include "Slots/App/View/Effect/SlotsItemRain.h"
#include "Slots/App/View/Effect/SlotsWinNumber.h"
#include "engine/skeleton/Skeleton.h"

namespace slots {

// The properties in which win celebrations differ.
struct SlotsWinLook {
    // A position: at a bone of the animated figures, or as an offset from the middle of the screen.
    struct Place {
        const char* bone = nullptr;
        Point fromMiddle = {};
    };

    std::string skeleton;  // of the title
    Place title = {};
    std::string intro = "animation";
    std::string idle = {};  // loops after the intro; "" = the intro's last pose stays
    Place sum = {.bone = "sum"};
    std::string sumBackground = {};
    float sumScale = 1;
    SlotsItemRain::Piece piece = SlotsItemRain::Piece::Coin;
    float pieceScale = 1;
    float rainY = 0;
    bool isRainEarly = false;  // the rain starts during the intro
    // A tap closes the page, and the sound that ends the count plays on.
    bool closesOnTap = false;
    std::string countingSound;
    std::function<SlotsWinCounter(Chips win)> counter;
};

// Plays a title, then counts up the win in a burst of coins or gems. Some looks include the machine's
// animated figures. A tap after the title shows the whole win at once, or closes the page.
class SlotsWinCelebration : public Panel {
  public:
    SlotsWinCelebration(const SlotsWinLook& look, Chips win, std::function<void()> onOver);
    void init() override;
    void onEnter() override;

  private:
    void addAt(const SlotsWinLook::Place& place, const Ref<Node>& node);
    void addRain();
    void addTitle();
    void addSum();
    void onAnimationEnd();
    void skip();

    const SlotsWinLook& look_;
    const Chips win_;
    const std::function<void()> onOver_;
    Ref<Skeleton> characters_;
    Ref<Node> sum_;  // the number with its background
    Ref<SlotsWinNumber> chipsLabel_;
    Ref<SlotsItemRain> coinRainWidget_;
    bool animationFinished_ = false;
    bool isClosed_ = false;
};

}  // namespace slots
