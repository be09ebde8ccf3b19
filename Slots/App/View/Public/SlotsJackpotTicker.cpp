#include "Slots/App/View/Public/SlotsJackpotTicker.h"

namespace slots {
namespace {

constexpr float BEYOND_EDGE = 2;
constexpr double HOLD_SECONDS = 5;

}  // namespace

void SlotsJackpotTicker::init() {
    setPosition(screenSize().width + BEYOND_EDGE, screenSize().height - belowTop_);
    banner_ = add(create<SlotsJackpotWinnerWidget>());
}

void SlotsJackpotTicker::announce(const JackpotWinner& winner) {
    winners_.push_back(winner);
    if (!isShowing_) showJackpotWinnerWidget();
}

void SlotsJackpotTicker::showJackpotWinnerWidget() {
    if (!mayAnnounce_()) winners_.clear();
    isShowing_ = !winners_.empty();
    if (!isShowing_) return;
    banner_->refreshUserInfo(winners_.front());
    winners_.pop_front();

    const Point in{-banner_->size().width - 5, 0};
    const Point overshoot = in - Point{10, 0};
    banner_->run(act::sequence(
        {act::moveTo(0.4, overshoot, Ease::sineOut()), act::moveTo(0.1, in, Ease::sineIn()),
         act::delay(HOLD_SECONDS), act::moveTo(0.1, overshoot, Ease::sineOut()),
         act::moveTo(0.4, {0, 0}, Ease::sineIn()), act::call([this] { showJackpotWinnerWidget(); })}));
}

}  // namespace slots
