#pragma once

#include <string>

namespace slots {

// Sees every error that no one else has caught: the callback it came from is abandoned, the game goes on.
void installErrorHandler();

// Logs the error, hands it to the crash reporter and shows it on screen in developer mode.
void handleScriptError(const std::string& message);

}  // namespace slots
