#pragma once

#include <cstdint>

#include "engine/base/Json.h"

namespace host {

using Chips = std::int64_t;
using Json = engine::Json;

}  // namespace host
