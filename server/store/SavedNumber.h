#pragma once

#include <algorithm>

#include "server/Protocol.h"

namespace server {

// Reads a number of the saved game. In a file that somebody has edited it may be anything: it comes back into
// its bounds, so that no sum overflows later.
template <class Number>
Number savedNumber(const Json& json, const char* key, Number most, Number least = 0) {
    return static_cast<Number>(
        std::clamp<double>(json.at(key), static_cast<double>(least), static_cast<double>(most)));
}

inline Chips savedChips(const Json& json, const char* key) {
    return savedNumber(json, key, MOST_CHIPS);
}

}  // namespace server
