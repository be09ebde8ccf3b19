#pragma once

#include <cstdint>
#include <map>
#include <string>
#include <utility>
#include <variant>
#include <vector>

#include "engine/base/JsonFwd.h"
#include "host/Types.h"

namespace host {

enum CommandParameterType {
    CommandParameter_INT,
    CommandParameter_LONG,
    CommandParameter_DOUBLE,
    CommandParameter_STRING,
    CommandParameter_BOOL,
    CommandParameter_INTARRAY
};

// A typed value of a command. It may be missing while its key is sent all the same.
class CommandParameter {
  public:
    using Value = std::variant<std::monostate, std::int64_t, double, std::string, std::vector<int>>;

    static CommandParameter create(CommandParameterType type, Value value = {}) {
        return CommandParameter(type, std::move(value));
    }

    CommandParameterType type() const { return type_; }
    Json wireValue() const;

  private:
    CommandParameter(CommandParameterType type, Value value) : type_(type), value_(std::move(value)) {}

    CommandParameterType type_;
    Value value_;
};

using CommandParameters = std::map<std::string, CommandParameter>;

}  // namespace host
