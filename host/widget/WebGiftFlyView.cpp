/*
 * Flies a gift along a curve while it grows and shrinks, then lets it bounce at the target.
 */
#include "host/widget/WebGiftFlyView.h"

#include <algorithm>
#include <utility>

#include "engine/scene/Action.h"

namespace host {

using namespace engine;

void WebGiftFlyView::init() {
    WebImageView::init();
    // Counts from init() and not from the landing, 20.9 seconds in total.
    after(FLIGHT_SECONDS + STANDING_SECONDS, [this] {
        if (onTimeout_) onTimeout_();
    });
}

void WebGiftFlyView::giftFlyTo(Point target) {
    flying_ = true;
    const Point from = position();
    const Point middle = (from + target) * 0.5f;
    // Both control points are the same: from height 100 to 300 they lie at 390, and the curve
    // passes 342.5 halfway.
    const Point top{middle.x, std::max(from.y, target.y) + 90};
    run(act::sequence({act::together({act::bezierTo(FLIGHT_SECONDS, top, top, target, Ease::sineInOut()),
                                      act::sequence({act::scaleTo(FLIGHT_SECONDS / 2, 1.8f, Ease::sineOut()),
                                                     act::scaleTo(FLIGHT_SECONDS / 2, 1, Ease::sineIn())})}),
                       act::call([this] { onFlyArrived(); })}));
}

void WebGiftFlyView::onFlyArrived() {
    setScale(1);  // in case the flight ends early
    // Only the first call during a flight goes on, so the bounce can't start twice.
    if (!std::exchange(flying_, false)) return;
    stopActions();
    run(act::sequence({act::scaleTo(0.1, 1.25f), act::scaleTo(0.25, 1, Ease::bounceOut())}));
}

}  // namespace host
