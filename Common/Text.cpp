#include "Common/Text.h"

#include <fmt/format.h>

#include <cmath>
#include <cstddef>

namespace slots {
namespace {

std::string asText(const FormatArg& arg) {
    return std::visit([](const auto& value) { return fmt::format("{}", value); }, arg);
}

std::string formatInteger(const FormatArg& arg, int width) {
    if (const auto* text = std::get_if<std::string>(&arg)) return *text;
    const auto* real = std::get_if<double>(&arg);
    const std::int64_t whole = real ? std::llround(*real) : std::get<std::int64_t>(arg);
    return fmt::format("{:0{}}", whole, width);
}

std::string formatReal(const FormatArg& arg, int decimals) {
    if (const auto* text = std::get_if<std::string>(&arg)) return *text;
    const auto* whole = std::get_if<std::int64_t>(&arg);
    return fmt::format("{:.{}f}", whole ? static_cast<double>(*whole) : std::get<double>(arg), decimals);
}

// A format directive, without its '%'.
struct Directive {
    char kind = 0;  // 's', 'd', 'f', '%', or 0 if it is invalid
    int number = 0;
    std::size_t length = 0;
};

Directive readDirective(std::string_view rest) {
    std::size_t at = 0;
    const bool isPadded = at < rest.size() && rest[at] == '0';
    const bool hasDecimals = at < rest.size() && rest[at] == '.';
    if (isPadded || hasDecimals) ++at;
    int number = 0;
    const std::size_t digits = at;
    while (at < rest.size() && at < digits + 2 && rest[at] >= '0' && rest[at] <= '9')
        number = number * 10 + (rest[at++] - '0');
    if (at == rest.size()) return {};
    const char kind = rest[at];
    const bool isPlain = at == 0 && (kind == 's' || kind == 'd' || kind == '%');
    if (isPlain || (isPadded && kind == 'd') || (hasDecimals && kind == 'f')) return {kind, number, at + 1};
    return {};
}

}  // namespace

std::string formatText(std::string_view format, const std::vector<FormatArg>& args) {
    std::string result;
    std::size_t next = 0;
    for (std::size_t at = 0; at < format.size(); ++at) {
        const Directive directive = format[at] == '%' ? readDirective(format.substr(at + 1)) : Directive{};
        if (directive.kind == 0) {
            result += format[at];
            continue;
        }
        at += directive.length;
        if (directive.kind == '%') {
            result += '%';
            continue;
        }
        if (next >= args.size()) continue;
        const FormatArg& arg = args[next++];
        if (directive.kind == 's') result += asText(arg);
        if (directive.kind == 'd') result += formatInteger(arg, directive.number);
        if (directive.kind == 'f') result += formatReal(arg, directive.number);
    }
    return result;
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
