#pragma once

#include <string>

#include "Common/Prelude.h"
#include "engine/skeleton/Skeleton.h"

namespace slots {

// Plays a skeleton's animation once and removes it. No step waits for it, and it receives no touches.
inline Ref<Skeleton> playOneShotSkeleton(Node& parent, const std::string& path, Point place, int z) {
    const auto show = create<Skeleton>(path);
    show->setWaitsForPictures(true);
    show->setPosition(place);
    show->onEnd([&show = *show](int, const std::string&) { show.remove(); });
    show->play("animation");
    return parent.add(show, z);
}

}  // namespace slots
