#pragma once

namespace slots {

// Scenes that the program may open at start instead of the lobby. Each function returns whether it opened
// one.

// Opens the developer menu if the host asks for it.
bool openDeveloperMenu();
// Opens the machine that the host wants joined.
bool handleDirectFlow();

}  // namespace slots
