#pragma once

#include <cmath>
#include <limits>
#include <nlohmann/json.hpp>
#include <string>
#include <string_view>
#include <type_traits>

#include "engine/base/JsonFwd.h"

namespace engine {

// Parses `text`. Returns null if it is invalid, and logs one line that names its source.
Json parseJson(std::string_view text, const std::string& source);

// Returns the value of a key, or the fallback if the key is missing or its value can't be converted to T.
// Never throws.
template <class T, class BasicJson>
T jsonValue(const BasicJson& object, const char* key, T fallback) {
    if (!object.is_object()) return fallback;
    auto found = object.find(key);
    if (found == object.end() || found->is_null()) return fallback;
    if constexpr (std::is_integral_v<T>) {  // converting a number that is out of range is undefined
        constexpr auto MAX_VALUE = static_cast<double>(std::numeric_limits<T>::max());
        if (found->is_number_float() && std::abs(found->template get<double>()) >= MAX_VALUE) return fallback;
    }
    try {
        return found->template get<T>();
    } catch (const typename BasicJson::exception&) {
        return fallback;
    }
}

}  // namespace engine
