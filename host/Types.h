#pragma once

#include <cstdint>
#include <string>

#include "engine/base/JsonFwd.h"

namespace host {

using Chips = std::int64_t;
using Json = engine::Json;

// A player's id is text for the game, but comes as a number where it is counted.
std::string idText(const Json& fields, const char* key);

// 1234567 as 1,234,567.
std::string withCommas(std::int64_t number);

}  // namespace host
