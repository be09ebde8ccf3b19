#include "host/Types.h"

#include "engine/base/Json.h"

namespace host {

std::string idText(const Json& fields, const char* key) {
    if (!fields.is_object() || !fields.contains(key)) return "";
    const Json& id = fields[key];
    return id.is_string() ? id.get<std::string>() : id.dump();
}

}  // namespace host
