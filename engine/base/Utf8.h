#pragma once

#include <string>
#include <string_view>

namespace engine {

// Broken bytes become the replacement character.
std::u32string decodeUtf8(std::string_view text);

// The longest beginning of `text` that fits into `maxBytes` and ends with a whole character.
std::string_view truncateUtf8(std::string_view text, std::size_t maxBytes);

}  // namespace engine
