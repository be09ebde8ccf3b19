#include "Slots/App/View/Effect/SlotsWinCounter.h"

#include <algorithm>
#include <cmath>

namespace slots {
namespace {

constexpr double FRAMES_PER_SECOND = 60;  // independent of the display

SlotsWinCounter withSpeed(Chips win, double chipsPerFrame) {
    return {win, static_cast<double>(win) / chipsPerFrame / FRAMES_PER_SECOND};
}

}  // namespace

SlotsWinCounter SlotsWinCounter::inSeconds(Chips win, double seconds) {
    return withSpeed(win, std::max(1.0, std::floor(static_cast<double>(win) / seconds / FRAMES_PER_SECOND)));
}

SlotsWinCounter SlotsWinCounter::inExactSeconds(Chips win, double seconds, double holdingSeconds) {
    return {win, win > 0 ? seconds : 0, holdingSeconds};
}

SlotsWinCounter SlotsWinCounter::inFrames(Chips win, int frames) {
    return withSpeed(win, std::max(2.0, static_cast<double>(win) / frames));
}

Ref<Action> SlotsWinCounter::action(std::function<void(Chips shown)> show, std::function<void()> onCounted,
                                    std::function<void()> onOver) const {
    const auto showPart = [show = std::move(show), all = static_cast<double>(win)](double part) {
        show(static_cast<Chips>(std::ceil(all * part)));
    };
    return act::sequence({act::progress(countingSeconds, showPart), act::call(std::move(onCounted)),
                          act::delay(holdingSeconds), act::call(std::move(onOver))});
}

}  // namespace slots
