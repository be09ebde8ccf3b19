#pragma once

#include <nlohmann/json.hpp>
#include <string>
#include <string_view>

#include "engine/base/JsonFwd.h"

namespace engine {

// Bad text gives a null value and one log line that names its source.
Json parseJson(std::string_view text, const std::string& source);

// Reads that never throw: a missing key or a value of another kind gives the fallback.
template <class T, class Table>
T jsonValue(const Table& object, const char* key, T fallback) {
    if (!object.is_object()) return fallback;
    auto found = object.find(key);
    if (found == object.end() || found->is_null()) return fallback;
    try {
        return found->template get<T>();
    } catch (const typename Table::exception&) {
        return fallback;
    }
}

}  // namespace engine
