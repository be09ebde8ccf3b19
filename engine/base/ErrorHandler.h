#pragma once

#include <exception>
#include <functional>
#include <string>

namespace engine {

// An exception ends only the callback it came from; the tick goes on. The application installs the handler
// that logs and reports it.
using ErrorHandler = std::function<void(const std::string& message)>;
void setErrorHandler(ErrorHandler handler);
void reportError(const std::string& message);

template <class F>
void protectedCall(F&& f) {
    try {
        f();
    } catch (const std::exception& error) {
        reportError(error.what());
    } catch (...) {
        reportError("unknown error");
    }
}

}  // namespace engine
