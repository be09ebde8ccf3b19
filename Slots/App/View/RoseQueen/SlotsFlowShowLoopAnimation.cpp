#include "Slots/App/View/RoseQueen/SlotsFlowShowLoopAnimation.h"

namespace slots {

SlotsFlowShowLoopAnimation::SlotsFlowShowLoopAnimation(std::function<void()> play, std::function<void()> stop)
    : playHandler_(std::move(play)), stopHandler_(std::move(stop)) {
    name = "LoopAnimation";
    delayTime = 0;
}

void SlotsFlowShowLoopAnimation::update(double dt) {
    if (delayTime > 0) {
        delayTime -= dt;
        return;
    }
    if (const auto play = std::exchange(playHandler_, nullptr)) play();
    showTime -= dt;
    if (showTime > 0) return;
    pauseFlow = false;
    if (isLoop) return;
    isOver = true;
    cleanup();
}

void SlotsFlowShowLoopAnimation::cleanup() {
    if (const auto stop = std::exchange(stopHandler_, nullptr)) stop();
}

}  // namespace slots
