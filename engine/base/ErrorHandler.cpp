#include "engine/base/ErrorHandler.h"

#include <utility>

#include "engine/base/Log.h"

namespace engine {
namespace {
ErrorHandler& installedHandler() {
    static ErrorHandler handler;
    return handler;
}
}  // namespace

void setErrorHandler(ErrorHandler handler) {
    installedHandler() = std::move(handler);
}

void reportError(const std::string& message) {
    if (const ErrorHandler handler = installedHandler()) {
        handler(message);
    } else {
        Log::error("exception in a callback: " + message);
    }
}

}  // namespace engine
