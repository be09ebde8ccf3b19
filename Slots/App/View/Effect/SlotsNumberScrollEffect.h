#pragma once

#include <functional>
#include <string>

#include "Common/Prelude.h"

namespace slots {

// Rolls a number up to a target. Its owner calls update() every tick.
class SlotsNumberScrollEffect {
  public:
    using Print = std::function<void(const std::string& text)>;

    // onStop runs every time the rolling stops.
    explicit SlotsNumberScrollEffect(Print print, std::function<void()> onStop = {})
        : print_(std::move(print)), onStop_(std::move(onStop)) {}

    // Rolls from the displayed number to `number`. A roll from 0 would take `scrollTime` seconds.
    void showScrollEffect(Chips number, double scrollTime);
    // Adds to the target, which a running roll then reaches in `scrollTime` seconds.
    void addNumber(Chips number, double scrollTime);
    void update(double dt);
    void stopScrollEffect();
    // Stops the rolling and shows the target.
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
