#include "Common/Text.h"

#include <algorithm>
#include <cstddef>

namespace slots {

std::string formatText(std::string format, const std::vector<std::string>& args) {
    std::size_t at = 0;
    for (const std::string& arg : args) {
        at = std::min(format.find("%s", at), format.find("%d", at));
        if (at == std::string::npos) break;
        format.replace(at, 2, arg);
        at += arg.size();  // inserted texts are not formats
    }
    return format;
}

std::vector<std::string> split(std::string_view text, std::string_view separator) {
    std::vector<std::string> parts;
    for (std::size_t end; (end = text.find(separator)) != std::string_view::npos;) {
        parts.emplace_back(text.substr(0, end));
        text.remove_prefix(end + separator.size());
    }
    parts.emplace_back(text);
    return parts;
}

}  // namespace slots
