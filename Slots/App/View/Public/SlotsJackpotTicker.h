#pragma once

#include <deque>
#include <functional>
#include <utility>

#include "Slots/App/View/Public/SlotsJackpotWinnerWidget.h"

namespace slots {

// Announces winners of room jackpots, one after another: a banner slides in from the right edge.
class SlotsJackpotTicker : public Node {
  public:
    // belowTop: distance of the banner's lower edge from the top of the screen. If mayAnnounce returns false
    // when a winner's turn comes, all pending winners are dropped.
    explicit SlotsJackpotTicker(
        float belowTop, std::function<bool()> mayAnnounce = [] { return true; })
        : topMargin_(belowTop), canAnnounce_(std::move(mayAnnounce)) {}
    void init() override;
    void announce(const JackpotWinner& winner);
    bool isShowing() const { return isShowing_; }

  private:
    void showJackpotWinnerWidget();

    float topMargin_;
    std::function<bool()> canAnnounce_;
    std::deque<JackpotWinner> pendingWinners_;
    Ref<SlotsJackpotWinnerWidget> banner_;
    bool isShowing_ = false;
};

}  // namespace slots
