#include "host/service/CommandParameter.h"

#include <cmath>
#include <cstdlib>

#include "engine/base/Json.h"

namespace host {

namespace {

template <class T>
const T* as(const CommandParameter::Value& value) {
    return std::get_if<T>(&value);
}

std::int64_t whole(const CommandParameter::Value& value) {
    if (const auto* number = as<double>(value)) return std::llround(*number);
    if (const auto* text = as<std::string>(value)) return std::strtoll(text->c_str(), nullptr, 10);
    const auto* number = as<std::int64_t>(value);
    return number ? *number : 0;
}

}  // namespace

Json CommandParameter::wireValue() const {
    if (as<std::monostate>(value_)) return nullptr;
    switch (type_) {
        case CommandParameter_INT:
        case CommandParameter_LONG:
            return whole(value_);
        case CommandParameter_BOOL:
            return whole(value_) != 0 ? 1 : 0;
        case CommandParameter_DOUBLE: {
            const auto* number = as<double>(value_);
            return number ? *number : static_cast<double>(whole(value_));
        }
        case CommandParameter_STRING: {
            const auto* text = as<std::string>(value_);
            return text ? *text : std::to_string(whole(value_));
        }
        case CommandParameter_INTARRAY: {
            const auto* list = as<std::vector<int>>(value_);
            return list ? Json(*list) : Json::array();
        }
    }
    return nullptr;
}

}  // namespace host
