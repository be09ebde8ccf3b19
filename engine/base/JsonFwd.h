#pragma once

// For headers that only mention JSON: reading nlohmann's templates costs more time than most of our files.
#include <nlohmann/json_fwd.hpp>

namespace engine {
using Json = nlohmann::json;
}
