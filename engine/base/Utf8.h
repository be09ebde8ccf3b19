#pragma once

#include <string>
#include <string_view>

namespace engine {

// Decodes UTF-8. Incomplete characters become the replacement character.
std::u32string decodeUtf8(std::string_view text);

// Returns the longest beginning of `text` that fits into `maxBytes` without cutting a character.
std::string_view truncateUtf8(std::string_view text, std::size_t maxBytes);

}  // namespace engine
