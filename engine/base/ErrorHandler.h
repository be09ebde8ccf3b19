#pragma once

#include <exception>
#include <functional>
#include <string>

namespace engine {

// Handles exceptions that callbacks throw. An exception ends only its callback, and the tick continues. The
// application installs a handler that logs and reports it.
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
