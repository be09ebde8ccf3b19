#pragma once

#include <map>
#include <string>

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

struct CommandParameter {
    // Returns the value as it is sent: a boolean as 1 or 0.
    static Json create(CommandParameterType type, Json value);
};

using CommandParameters = std::map<std::string, Json>;

}  // namespace host
