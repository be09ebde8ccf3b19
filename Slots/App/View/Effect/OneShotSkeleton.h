#pragma once

#include <string>

#include "Common/Prelude.h"
#include "engine/skeleton/Skeleton.h"

namespace slots {

// A skeleton that plays one animation and goes. Nothing waits for it, and it hears no touch.
inline Ref<Skeleton> playOneShotSkeleton(Node& parent, const std::string& path, Point place, int z) {
    const auto show = create<Skeleton>(path);
    show->setWaitsForPictures(true);
    show->setPosition(place);
    show->onEnd([&show = *show](int, const std::string&) { show.remove(); });
    show->play("animation");
    return parent.add(show, z);
}

}  // namespace slots
