#pragma once

#include <cmath>
#include <limits>
#include <nlohmann/json.hpp>
#include <string>
#include <string_view>
#include <type_traits>

#include "engine/base/JsonFwd.h"

namespace engine {

// Bad text gives a null value and one log line that names its source.
Json parseJson(std::string_view text, const std::string& source);

// Reads that never throw: a missing key or a value of another kind gives the fallback.
template <class T, class BasicJson>
T jsonValue(const BasicJson& object, const char* key, T fallback) {
    if (!object.is_object()) return fallback;
    auto found = object.find(key);
    if (found == object.end() || found->is_null()) return fallback;
    if constexpr (std::is_integral_v<T>) {  // no whole number is as large as 1e30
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
