#include "host/service/CommandParameter.h"

#include <utility>

#include "engine/base/Json.h"

namespace host {

Json CommandParameter::create(CommandParameterType type, Json value) {
    return type == CommandParameter_BOOL ? Json(value == true ? 1 : 0) : std::move(value);
}

}  // namespace host
