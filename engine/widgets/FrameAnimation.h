#pragma once

#include <string>
#include <vector>

#include "engine/scene/Action.h"

namespace engine::act {

// Shows sprite frames one after another on a Sprite.
Ref<Action> frames(std::vector<std::string> names, double secondsEach);

// Returns the names "name%d.png" from first to last, without those that no loaded sheet has.
std::vector<std::string> numberedFrames(const std::string& pattern, int first, int last);

}  // namespace engine::act
