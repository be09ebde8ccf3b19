#pragma once

#include <string>
#include <typeinfo>

namespace engine {

// Returns the name of a class without its namespace, for logs and reports.
std::string className(const std::type_info& type);

}  // namespace engine
