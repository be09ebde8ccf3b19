#pragma once

#include <functional>
#include <string>

#include "Common/Prelude.h"

namespace slots {

// Rolls a number up to a target; its owner updates it every tick.
class SlotsNumberScrollEffect {
  public:
    using Print = std::function<void(const std::string& text)>;

    // onStop runs every time the rolling stops.
    explicit SlotsNumberScrollEffect(Print print, std::function<void()> onStop = {})
        : print_(std::move(print)), onStop_(std::move(onStop)) {}

    // Goes on from the number shown now, `scrollTime` being the time that a roll from 0 would take.
    void showScrollEffect(Chips number, double scrollTime);
    // The target grows, and is reached in `scrollTime` from now.
    void addNumber(Chips number, double scrollTime);
    void update(double dt);
    void stopScrollEffect();
    // The same, with the target shown at once.
    void onScrollEnd();

    Chips toNumber() const { return toNumber_; }

    double showNumber = 0;

  private:
    void print(double number) const;

    Print print_;
    std::function<void()> onStop_;
    Chips toNumber_ = 0;
    double speed_ = 0;
    bool isRolling_ = false;
};

}  // namespace slots
