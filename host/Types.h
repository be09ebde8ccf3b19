#pragma once

#include <cstdint>
#include <string>

#include "engine/base/JsonFwd.h"

namespace host {

using Chips = std::int64_t;
using Json = engine::Json;

// Returns an id as text, "" if it is missing. Some messages contain it as a number.
std::string idText(const Json& fields, const char* key);

// Formats 1234567 as "1,234,567".
std::string withCommas(std::int64_t number);

}  // namespace host
