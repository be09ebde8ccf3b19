#pragma once

#include <algorithm>
#include <type_traits>

#include "server/Protocol.h"

namespace server {

// Readers of the saved game. A field that is missing, because an older version wrote the file, or that
// holds something else than it can, because somebody has edited it, reads as its fallback: no field may
// cost the player the others.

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

// Parts of the file, empty when they are not there.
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

// Numbers come back into their bounds, so that no sum overflows later.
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
