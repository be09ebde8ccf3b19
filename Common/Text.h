#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace slots {

// Replaces each %s and %d of a translated text in turn by the next argument. Surplus arguments are ignored.
std::string formatText(std::string format, const std::vector<std::string>& args);

// Returns the parts between the separators, including empty ones. An empty text has one empty part.
std::vector<std::string> split(std::string_view text, std::string_view separator);

}  // namespace slots
