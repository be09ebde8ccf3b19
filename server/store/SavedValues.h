#pragma once

#include <algorithm>
#include <type_traits>

#include "server/Protocol.h"

namespace server {

// Functions that read the saved game. A field that is missing (older version) or of the wrong type (edited
// file) gets its fallback, so that all other fields are still loaded.

template <class T>
T saved(const Json& json, const char* key, T fallback) {
    if (!json.is_object()) return fallback;
    auto found = json.find(key);
    if (found == json.end()) return fallback;
    try {
        return found->get<T>();
    } catch (const Json::exception&) {
        return fallback;
    }
}

// Return a part of the file, empty if it is missing.
inline const Json& savedObject(const Json& json, const char* key) {
    static const Json none = Json::object();
    auto found = json.is_object() ? json.find(key) : json.end();
    return found != json.end() && found->is_object() ? *found : none;
}

inline const Json& savedArray(const Json& json, const char* key) {
    static const Json none = Json::array();
    auto found = json.is_object() ? json.find(key) : json.end();
    return found != json.end() && found->is_array() ? *found : none;
}

// Limits numbers to their range, so that later sums can't overflow.
template <class Number>
Number savedNumber(const Json& json, const char* key, Number fallback, std::type_identity_t<Number> max,
                   std::type_identity_t<Number> min = 0) {
    return static_cast<Number>(std::clamp(saved(json, key, static_cast<double>(fallback)),
                                          static_cast<double>(min), static_cast<double>(max)));
}

inline Chips savedChips(const Json& json, const char* key, Chips fallback = 0) {
    return savedNumber(json, key, fallback, MAX_CHIPS);
}

}  // namespace server
