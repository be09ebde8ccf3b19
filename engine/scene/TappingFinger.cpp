#include "engine/scene/TappingFinger.h"

#include <algorithm>

#include "engine/scene/Stage.h"

namespace engine {
namespace {

// In ticks of 1/60 s.
constexpr unsigned GLANCE = 12;
constexpr unsigned LOOK = 48;
constexpr unsigned REST = 60;
constexpr float REACH = 60;  // points from tap to tap

unsigned now() {
    return Stage::current()->tick();
}

}  // namespace

bool TappingFinger::isTapping(Point at) const {
    return pressed_ > 0 && now() - pressed_ < REST && (at - at_).length() < REACH;
}

bool TappingFinger::means(const Node& node, Point at) const {
    const unsigned came = node.inSightSince();
    if (now() - came < GLANCE) return false;
    if (!isTapping(at) || first_.lock().get() == &node) return true;
    const unsigned found = node.tappedOn() ? came : std::max(came, laidBare_);
    if (found < began_) return true;
    const bool isScene = !node.parent();  // from which the back key leads away
    return !isScene && !node.costly() && now() - found >= LOOK;
}

bool TappingFinger::press(const Ref<Node>& node, Point at) {
    if (!isTapping(at)) {
        first_ = node;
        began_ = now();
        laidBare_ = 0;
    }
    const bool isMeant = node && means(*node, at);
    last_ = node;
    watches_ = node != nullptr;
    at_ = at;
    pressed_ = now();
    return isMeant;
}

void TappingFinger::watch() {
    if (!watches_) return;
    const auto node = last_.lock();
    if (node && node->running() && node->shown()) return;
    watches_ = false;
    laidBare_ = now();
}

}  // namespace engine
