#include "host/service/CommandParameter.h"

#include <cmath>
#include <cstdlib>

namespace host {

namespace {

std::int64_t whole(const Json& value) {
    if (value.is_number_float()) return std::llround(value.get<double>());
    if (value.is_number()) return value.get<std::int64_t>();
    if (value.is_boolean()) return value.get<bool>() ? 1 : 0;
    if (value.is_string()) return std::strtoll(value.get_ref<const std::string&>().c_str(), nullptr, 10);
    return 0;
}

}  // namespace

Json CommandParameter::wireValue() const {
    if (value_.is_null()) return nullptr;
    switch (type_) {
        case CommandParameter_INT:
        case CommandParameter_LONG:
            return whole(value_);
        case CommandParameter_BOOL:
            return whole(value_) != 0 ? 1 : 0;
        case CommandParameter_DOUBLE:
            return value_.is_number() ? value_.get<double>() : static_cast<double>(whole(value_));
        case CommandParameter_STRING:
            return value_.is_string() ? value_ : Json(value_.dump());
        case CommandParameter_INTARRAY: {
            Json list = Json::array();
            for (const Json& element : value_) list.push_back(whole(element));
            return list;
        }
    }
    return nullptr;
}

}  // namespace host
