#include "Slots/App/View/SmallHall/SlotsJackpotTicker.h"

namespace slots {
namespace {

constexpr float BELOW_TOP = 214;  // the banner hangs under the top bar
constexpr float BEYOND_EDGE = 2;
constexpr double HOLD_SECONDS = 5;

}  // namespace

void SlotsJackpotTicker::init() {
    setPosition(screenSize().width + BEYOND_EDGE, screenSize().height - BELOW_TOP);
    jackpotWinnerWidget_ = add(create<SlotsJackpotWinnerWidget>());
}

void SlotsJackpotTicker::announce(const JackpotWinner& winner) {
    jackpotWinnerList_.push_back(winner);
    if (!isShowingJackpotWin_) showNext();
}

void SlotsJackpotTicker::showNext() {
    isShowingJackpotWin_ = !jackpotWinnerList_.empty();
    if (!isShowingJackpotWin_) return;
    SlotsJackpotWinnerWidget& banner = *jackpotWinnerWidget_;
    banner.refreshUserInfo(jackpotWinnerList_.front());
    jackpotWinnerList_.pop_front();

    const Point in{-banner.size().width - 5, 0};
    const Point overshoot = in - Point{10, 0};
    banner.run(
        act::sequence({act::moveTo(0.4, overshoot, Ease::sineOut()), act::moveTo(0.1, in, Ease::sineIn()),
                       act::delay(HOLD_SECONDS), act::moveTo(0.1, overshoot, Ease::sineOut()),
                       act::moveTo(0.4, {0, 0}, Ease::sineIn()), act::call([this] { showNext(); })}));
}

}  // namespace slots
