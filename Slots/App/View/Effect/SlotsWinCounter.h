#pragma once

#include <functional>

#include "Common/Prelude.h"

namespace slots {

// Counts a win up from 0, then holds it for a moment.
struct SlotsWinCounter {
    // Counts a whole number of chips per frame of 1/60 s, so that large wins take about `seconds`.
    static SlotsWinCounter inSeconds(Chips win, double seconds);
    // Counts for exactly `seconds`, however small the win, and then holds it for `holdingSeconds`.
    static SlotsWinCounter inExactSeconds(Chips win, double seconds, double holdingSeconds);
    // Counts for about `frames` frames of 1/60 s, and at least two chips per frame.
    static SlotsWinCounter inFrames(Chips win, int frames);

    // Returns the action for the node that shows the win. show: receives the amount in every tick.
    Ref<Action> action(
        std::function<void(Chips shown)> show, std::function<void()> onCounted,
        std::function<void()> onOver = [] {}) const;

    Chips win = 0;
    double countingSeconds = 0;
    double holdingSeconds = 2;
};

}  // namespace slots
