#pragma once

#include <string>

namespace engine {

// The calls that led to this thread's last throw, one a line, the innermost first. A handler that catches an
// error is far from where it arose. Functions without a public name are given as places in the program, for
// addr2line.
std::string throwTrace();

}  // namespace engine
