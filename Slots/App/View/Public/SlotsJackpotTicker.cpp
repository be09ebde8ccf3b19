#include "Slots/App/View/Public/SlotsJackpotTicker.h"

namespace slots {
namespace {

constexpr float HIDDEN_MARGIN = 2;
constexpr double HOLD_SECONDS = 5;

}  // namespace

void SlotsJackpotTicker::init() {
    setPosition(screenSize().width + HIDDEN_MARGIN, screenSize().height - topMargin_);
    banner_ = add(create<SlotsJackpotWinnerWidget>());
}

void SlotsJackpotTicker::announce(const JackpotWinner& winner) {
    pendingWinners_.push_back(winner);
    if (!isShowing_) showJackpotWinnerWidget();
}

void SlotsJackpotTicker::showJackpotWinnerWidget() {
    if (!canAnnounce_()) pendingWinners_.clear();
    isShowing_ = !pendingWinners_.empty();
    if (!isShowing_) return;
    banner_->refreshUserInfo(pendingWinners_.front());
    pendingWinners_.pop_front();

    const Point in{-banner_->size().width - 5, 0};
    const Point overshoot = in - Point{10, 0};
    banner_->run(act::sequence(
        {act::moveTo(0.4, overshoot, Ease::sineOut()), act::moveTo(0.1, in, Ease::sineIn()),
         act::delay(HOLD_SECONDS), act::moveTo(0.1, overshoot, Ease::sineOut()),
         act::moveTo(0.4, {0, 0}, Ease::sineIn()), act::call([this] { showJackpotWinnerWidget(); })}));
}

}  // namespace slots
