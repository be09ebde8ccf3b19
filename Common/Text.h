#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <variant>
#include <vector>

namespace slots {

using FormatArg = std::variant<std::string, std::int64_t, double>;

// Replaces %s, %d, %0Nd, %.Nf and %% in a format. Unlike printf, this is safe for formats from translations
// and tables: other directives are copied, missing arguments are empty, and surplus arguments are ignored.
// Inserted texts are not scanned for directives.
std::string formatText(std::string_view format, const std::vector<FormatArg>& args);

// Returns the parts between the separators, including empty ones. An empty text has one empty part.
std::vector<std::string> split(std::string_view text, std::string_view separator);

}  // namespace slots
