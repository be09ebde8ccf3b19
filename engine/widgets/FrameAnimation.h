#pragma once

#include <string>
#include <vector>

#include "engine/scene/Action.h"

namespace engine::act {

// Shows frames one after another on a Sprite.
Ref<Action> frames(std::vector<std::string> names, double secondsEach);

// "name%d.png" from first to last; frames that do not exist are left out.
std::vector<std::string> numberedFrames(const std::string& pattern, int first, int last);

}  // namespace engine::act
