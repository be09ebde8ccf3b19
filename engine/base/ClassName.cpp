#include "engine/base/ClassName.h"

#include <cxxabi.h>

#include <cstdlib>
#include <memory>

namespace engine {

std::string className(const std::type_info& type) {
    int failed = 0;
    const std::unique_ptr<char, void (*)(void*)> full(
        abi::__cxa_demangle(type.name(), nullptr, nullptr, &failed), std::free);
    const std::string name = failed ? type.name() : full.get();
    const std::size_t separator = name.rfind("::");
    return separator == std::string::npos ? name : name.substr(separator + 2);
}

}  // namespace engine
