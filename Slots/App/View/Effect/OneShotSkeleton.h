#pragma once

#include <string>

#include "Common/Prelude.h"
#include "engine/skeleton/Skeleton.h"

namespace slots {

// Plays a skeleton's animation once and removes it. No step waits for it, and it receives no touches.
inline Ref<Skeleton> playOneShotSkeleton(Node& parent, const std::string& path, Point place, int z) {
    const auto skeleton = create<Skeleton>(path);
    skeleton->setWaitsForPictures(true);
    skeleton->setPosition(place);
    skeleton->onEnd([&skeleton = *skeleton](int, const std::string&) { skeleton.remove(); });
    skeleton->play("animation");
    return parent.add(skeleton, z);
}

}  // namespace slots
