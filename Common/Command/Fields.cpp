#include "Common/Command/Fields.h"

#include <algorithm>
#include <charconv>
#include <cmath>

#include "Common/Text.h"
#include "engine/base/Json.h"
#include "host/service/ResponseHandler.h"

namespace slots {

namespace {

// Highest value that the server sends, and still exact as a double.
constexpr std::int64_t MAX_EXACT_INTEGER = (std::int64_t{1} << 53) - 1;
constexpr std::int64_t MAX_INTEGER = 1'000'000'000;

std::optional<double> readNumber(std::string_view text) {
    while (!text.empty() && text.front() == ' ') text.remove_prefix(1);
    while (!text.empty() && text.back() == ' ') text.remove_suffix(1);
    double value = 0;
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), value);
    const bool isFullyParsed = error == std::errc() && end == text.data() + text.size();
    if (!isFullyParsed || !std::isfinite(value)) return {};
    return std::clamp(value, -static_cast<double>(MAX_EXACT_INTEGER), static_cast<double>(MAX_EXACT_INTEGER));
}

std::optional<std::int64_t> readChips(std::string_view text) {
    const auto number = readNumber(text);
    return number ? std::optional<std::int64_t>(std::llround(*number)) : std::nullopt;
}

std::optional<int> readInteger(std::string_view text) {
    const auto chips = readChips(text);
    if (!chips) return {};
    return static_cast<int>(std::clamp(*chips, -MAX_INTEGER, MAX_INTEGER));
}

std::string asText(const engine::Json& value) {
    if (value.is_string()) return value.get<std::string>();
    return value.is_primitive() && !value.is_null() ? value.dump() : std::string();
}

template <class T, class Read>
std::vector<T> readAll(const std::vector<std::string>& texts, Read read) {
    std::vector<T> values;
    for (const auto& text : texts) {
        const auto value = read(text);
        if (!value) return {};
        values.push_back(*value);
    }
    return values;
}

template <class T>
T requireValue(std::string_view key, const std::optional<T>& value) {
    if (!value) throw host::InvalidResponse("missing or invalid field: " + std::string(key));
    return *value;
}

}  // namespace

bool Fields::isTable() const {
    return table_->is_object();
}

const engine::Json* Fields::value(std::string_view key) const {
    if (!table_->is_object()) return nullptr;
    const auto found = table_->find(std::string(key));
    return found == table_->end() || found->is_null() ? nullptr : &*found;
}

const engine::Json* Fields::list(std::string_view key) const {
    const auto* found = value(key);
    return found && found->is_array() ? found : nullptr;
}

std::optional<std::int64_t> Fields::chips(std::string_view key) const {
    const auto* found = value(key);
    return found ? readChips(asText(*found)) : std::nullopt;
}

std::optional<int> Fields::integer(std::string_view key) const {
    const auto* found = value(key);
    return found ? readInteger(asText(*found)) : std::nullopt;
}

std::optional<double> Fields::number(std::string_view key) const {
    const auto* found = value(key);
    return found ? readNumber(asText(*found)) : std::nullopt;
}

void Fields::require(std::string_view key) const {
    if (!has(key)) throw host::InvalidResponse("missing field: " + std::string(key));
}

std::int64_t Fields::requireChips(std::string_view key) const {
    return requireValue(key, chips(key));
}

int Fields::requireInteger(std::string_view key) const {
    return requireValue(key, integer(key));
}

std::string Fields::text(std::string_view key) const {
    const auto* found = value(key);
    return found ? asText(*found) : std::string();
}

bool Fields::flag(std::string_view key) const {
    return text(key) != "0";
}

std::vector<std::string> Fields::texts(std::string_view key) const {
    std::vector<std::string> result;
    if (const auto* found = list(key))
        for (const auto& element : *found) result.push_back(asText(element));
    return result;
}

std::vector<int> Fields::integers(std::string_view key) const {
    return readAll<int>(texts(key), readInteger);
}

std::vector<std::int64_t> Fields::chipsList(std::string_view key) const {
    return readAll<std::int64_t>(texts(key), readChips);
}

std::vector<Fields> Fields::tables(std::string_view key) const {
    std::vector<Fields> result;
    if (const auto* found = list(key))
        for (const auto& element : *found)
            if (element.is_object()) result.emplace_back(element);
    return result;
}

std::optional<Fields> Fields::table(std::string_view key) const {
    const auto* found = value(key);
    return found && found->is_object() ? std::optional(Fields(*found)) : std::nullopt;
}

std::vector<int> readIntegers(std::string_view commaSeparated) {
    return readAll<int>(split(commaSeparated, ","), readInteger);
}

std::vector<double> readNumbers(std::string_view text, std::string_view separator) {
    return readAll<double>(split(text, separator), readNumber);
}

}  // namespace slots
