/*
 * Runs a page on one countdown: each update lowers the seconds left, refreshes the text and the
 * bar from that value and closes the page when it reaches zero. The sprites cross the stage by
 * actions of their own and don't affect the countdown. The result goes out through the leave
 * handler set in init().
 */
#include "host/view/VideoView.h"

#include <algorithm>
#include <cmath>

#include "engine/Engine.h"
#include "engine/scene/Action.h"
#include "host/view/ModalViewManager.h"

namespace host {

using namespace engine;

bool VideoView::isOpen() {
    return std::ranges::any_of(ModalViewManager::sharedInstance().openWidgets(), [](const auto& widget) {
        return dynamic_cast<const VideoView*>(widget.get()) != nullptr;
    });
}

void VideoView::init() {
    DialogView::init();
    // The result is read from the countdown at the moment of leaving, so a page left early reports
    // false.
    onLeave([this] { done_(secondsLeft_ <= 0); });
    play();
    scheduleUpdate();
}

void VideoView::update(double dt) {
    secondsLeft_ -= dt;
    // Rounding up shows 5 while 4.2 seconds remain, and 0 only at the end. The clamp keeps a last
    // long frame from showing a negative number.
    setText("seconds", std::to_string(static_cast<int>(std::ceil(std::max(0.0, secondsLeft_)))));
    bar("time")->setPercent(100 * (1 - secondsLeft_ / DURATION_SECONDS));
    if (secondsLeft_ <= 0) close();
}

// Lets figures from the machines cross the stage, one after another.
void VideoView::play() {
    const auto stage = node("stage");
    const Size size = stage->size();
    constexpr int ACTORS = 5;
    for (int i = 0; i < ACTORS; ++i) {
        auto actor = stage->add(create<Sprite>("hall_film_" + std::to_string(i + 1) + ".png"));
        actor->setPosition(-80, size.height * 0.42f);
        // Dividing by ACTORS + 1 spaces the entrances 5/6 of a second apart: 0, 0.83, 1.67, 2.5
        // and 3.33 seconds.
        const double entrance = i * DURATION_SECONDS / (ACTORS + 1);
        actor->run(act::sequence(
            {act::delay(entrance), act::jumpBy(2.4, {size.width + 160, 0}, size.height * 0.3f, 4)}));
        actor->run(act::forever(act::sequence({act::rotateTo(0.3, 14), act::rotateTo(0.3, -14)})));
    }
}

}  // namespace host
