#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <variant>
#include <vector>

namespace slots {

using FormatArg = std::variant<std::string, std::int64_t, double>;

// Fills %s, %d, %0Nd, %.Nf and %% of a format that may come from a translation or a table, which
// printf must never see. Anything else is copied, missing arguments give nothing, surplus ones
// are ignored, and arguments are not scanned again.
std::string formatText(std::string_view format, const std::vector<FormatArg>& args);

// The parts between the separators, empty ones included; an empty text has one empty part.
std::vector<std::string> split(std::string_view text, std::string_view separator);

}  // namespace slots
