#pragma once

#include <cstdint>
#include <string>

#include "engine/base/Json.h"

namespace host {

using Chips = std::int64_t;
using Json = engine::Json;

// A player's id is text for the game, but comes as a number where it is counted.
inline std::string idText(const Json& fields, const char* key) {
    if (!fields.is_object() || !fields.contains(key)) return "";
    const Json& id = fields[key];
    return id.is_string() ? id.get<std::string>() : id.dump();
}

}  // namespace host
