#pragma once

#include <string>

namespace slots {

// Installs the handler for errors that no other code has caught. Such an error ends only the callback that
// threw it.
void installErrorHandler();

// Logs the error, adds it to the crash log, and shows it on screen in developer mode.
void handleScriptError(const std::string& message);

}  // namespace slots
