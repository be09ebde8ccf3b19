#pragma once

#include <string>

#include "Common/GameUtil.h"
#include "Common/Prelude.h"
#include "engine/base/Json.h"
#include "host/platform/MachineJson.h"

// Functions that read machine files. A missing key leaves its field unchanged.
namespace slots::SlotsConfigFields {

using host::MachineJson;

// Reads a point. Missing coordinates are 0.
inline Point readPoint(const MachineJson& place) {
    return {jsonValue(place, "x", 0.0F), jsonValue(place, "y", 0.0F)};
}

// Reads a field. A value of the wrong type also leaves the field unchanged, and its key is marked as unread.
template <class T>
void readField(const MachineJson& table, const char* key, T& field) {
    if (!table.is_object()) return;
    const auto found = table.find(key);
    if (found == table.end() || found->is_null()) return;
    try {
        field = found->template get<T>();
    } catch (const MachineJson::exception&) {
        table.get_ptr<const MachineJson::object_t*>()->markUnread(key);
    }
}

inline void readField(const MachineJson& table, const char* key, Point& field) {
    if (table.is_object() && table.contains(key)) field = readPoint(table[key]);
}

inline void readField(const MachineJson& table, const char* key, Color& field) {
    const auto text = jsonValue(table, key, std::string());
    if (!text.empty()) field = GameUtil::toC3B(text);
}

// Returns an empty table if the key is missing or no table.
inline const MachineJson& childObject(const MachineJson& table, const char* key) {
    static const MachineJson nothing = MachineJson::object();
    const auto found = table.find(key);
    return found != table.end() && found->is_object() ? *found : nothing;
}

}  // namespace slots::SlotsConfigFields
