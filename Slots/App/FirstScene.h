#pragma once

namespace slots {

// Scenes that may be opened first, instead of the hall. Each function returns whether it opened one.

// Opens the developer menu if the host asks for it.
bool openDeveloperMenu();
// Opens the machine that the host wants joined.
bool handleDirectFlow();

}  // namespace slots
