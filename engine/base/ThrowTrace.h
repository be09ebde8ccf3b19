#pragma once

#include <string>

namespace engine {

// Returns the call stack of this thread's last throw, one call a line, innermost first. The stack of the
// handler would not show where the error arose. Functions without a public name are given as addresses for
// addr2line.
std::string throwTrace();

}  // namespace engine
