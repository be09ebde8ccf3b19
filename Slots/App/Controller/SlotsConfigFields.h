#pragma once

#include <string>

#include "Common/GameUtil.h"
#include "Common/Prelude.h"
#include "engine/base/Json.h"
#include "host/platform/MachineJson.h"

// How machine files are read: a key that is there sets its field, a missing one leaves it as it is.
namespace slots::SlotsConfigFields {

using host::MachineJson;

// A missing coordinate counts as 0.
inline Point readPoint(const MachineJson& place) {
    return {jsonValue(place, "x", 0.0F), jsonValue(place, "y", 0.0F)};
}

// A value of another kind leaves it too, and its key counts as one that nobody reads.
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

// An empty table where there is none.
inline const MachineJson& childObject(const MachineJson& table, const char* key) {
    static const MachineJson nothing = MachineJson::object();
    const auto found = table.find(key);
    return found != table.end() && found->is_object() ? *found : nothing;
}

}  // namespace slots::SlotsConfigFields
