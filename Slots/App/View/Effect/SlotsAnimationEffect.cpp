#include "Slots/App/View/Effect/SlotsAnimationEffect.h"

#include <utility>

namespace slots {

void SlotsAnimationEffect::playOnce(const std::string& path, Point place) {
    skeletonNode = add(create<Skeleton>(path));
    skeletonNode->setPosition(place);
    skeletonNode->onEnd([this](int, const std::string&) { animationFinished_ = true; });
    skeletonNode->play("animation");
}

void SlotsAnimationEffect::tick(double dt) {
    if (!animationFinished_) return;
    showTime_ -= dt;
    if (showTime_ < 0) onAnimationFinished();
}

void SlotsAnimationEffect::closeWidget() {
    if (!std::exchange(isClosed_, true)) closeView();
}

}  // namespace slots
