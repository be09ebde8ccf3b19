#include "host/Types.h"

#include "engine/base/Json.h"

namespace host {

std::string idText(const Json& fields, const char* key) {
    if (!fields.is_object() || !fields.contains(key)) return "";
    const Json& id = fields[key];
    return id.is_string() ? id.get<std::string>() : id.dump();
}

std::string withCommas(std::int64_t number) {
    std::string text = std::to_string(number);
    const std::size_t first = number < 0 ? 1 : 0;
    for (std::size_t at = text.size(); at > first + 3;) text.insert(at -= 3, 1, ',');
    return text;
}

}  // namespace host
