#pragma once

#include <deque>

#include "Slots/App/View/Public/SlotsJackpotWinnerWidget.h"

namespace slots {

// Announces winners of room jackpots, one after another: a banner slides in from the right edge.
class SlotsJackpotTicker : public Node {
  public:
    // belowTop: where the banner has its middle.
    explicit SlotsJackpotTicker(float belowTop) : belowTop_(belowTop) {}
    void init() override;
    void announce(const JackpotWinner& winner);
    // Closed, the winners wait; who was being announced leaves and comes again.
    void setOpen(bool isOpen);
    bool isOpen() const { return isOpen_; }
    bool isShowing() const { return isShowing_; }

  private:
    void showNext();

    float belowTop_;
    std::deque<JackpotWinner> winners_;  // the first is being announced
    Ref<SlotsJackpotWinnerWidget> banner_;
    bool isOpen_ = true;
    bool isShowing_ = false;
};

}  // namespace slots
