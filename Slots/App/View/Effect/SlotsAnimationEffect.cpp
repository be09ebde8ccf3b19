#include "Slots/App/View/Effect/SlotsAnimationEffect.h"

namespace slots {

void SlotsAnimationEffect::playOnce(const std::string& path, Point place) {
    constexpr double LAST_POSE_SECONDS = 0.2;
    skeletonNode = add(create<Skeleton>(path));
    skeletonNode->setPosition(place);
    skeletonNode->onEnd(
        [this](int, const std::string&) { after(LAST_POSE_SECONDS, [this] { onAnimationFinished(); }); });
    skeletonNode->play("animation");
}

}  // namespace slots
