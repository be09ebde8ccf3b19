#include "server/Parameters.h"

#include <charconv>
#include <cmath>

namespace server {

namespace {

const Json* find(const Json& values, const char* key) {
    if (!values.is_object()) return nullptr;
    auto found = values.find(key);
    return found == values.end() ? nullptr : &*found;
}

const Json& elements(const Json& values, const char* key) {
    static const Json none = Json::array();
    const Json* value = find(values, key);
    return value && value->is_array() ? *value : none;
}

std::optional<std::int64_t> toNumber(const Json& value) {
    if (value.is_boolean()) return value.get<bool>() ? 1 : 0;
    if (value.is_number()) {
        double real = value.get<double>();
        if (!(std::abs(real) <= MAX_CHIPS)) return std::nullopt;
        return static_cast<std::int64_t>(real);
    }
    if (value.is_string()) {
        const auto& text = value.get_ref<const std::string&>();
        std::int64_t number = 0;
        auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
        if (error == std::errc() && end == text.data() + text.size() && number >= -MAX_CHIPS &&
            number <= MAX_CHIPS)
            return number;
    }
    return std::nullopt;
}

}  // namespace

std::optional<std::int64_t> Parameters::number(const char* key) const {
    const Json* value = find(values_, key);
    return value ? toNumber(*value) : std::nullopt;
}

std::string Parameters::text(const char* key) const {
    const Json* value = find(values_, key);
    return value && value->is_string() ? value->get<std::string>() : std::string();
}

std::vector<std::string> Parameters::texts(const char* key) const {
    std::vector<std::string> result;
    for (const Json& element : elements(values_, key)) {
        if (element.is_string())
            result.push_back(element.get<std::string>());
        else if (auto number = toNumber(element))
            result.push_back(std::to_string(*number));
    }
    return result;
}

std::vector<std::int64_t> Parameters::numbers(const char* key) const {
    std::vector<std::int64_t> result;
    for (const Json& element : elements(values_, key))
        if (auto number = toNumber(element)) result.push_back(*number);
    return result;
}

}  // namespace server
