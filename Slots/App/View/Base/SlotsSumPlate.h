#pragma once

#include <string>

#include "Common/Prelude.h"

namespace slots {

// A sum over the reels, on a plate in the machine's colour: no symbol below can be taken for a part of it.
Ref<Node> createSumPlate(const std::string& font, const std::string& sum);

}  // namespace slots
