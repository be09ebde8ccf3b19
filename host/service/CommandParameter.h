#pragma once

#include <map>
#include <string>
#include <vector>

#include "engine/base/Json.h"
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
    static CommandParameter create(CommandParameterType type) { return CommandParameter(type, nullptr); }
    static CommandParameter create(CommandParameterType type, Json value) {
        return CommandParameter(type, std::move(value));
    }

    CommandParameterType type() const { return type_; }
    Json wireValue() const;

  private:
    CommandParameter(CommandParameterType type, Json value) : type_(type), value_(std::move(value)) {}

    CommandParameterType type_;
    Json value_;
};

using CommandParameters = std::map<std::string, CommandParameter>;

}  // namespace host
