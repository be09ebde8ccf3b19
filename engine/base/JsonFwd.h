#pragma once

// Forward declaration for headers that only mention JSON, as nlohmann's templates compile slowly.
#include <nlohmann/json_fwd.hpp>

namespace engine {
using Json = nlohmann::json;
}
