#pragma once

namespace slots {

// Tells the host which games there are and how each one starts.
void registerGameModules();

}  // namespace slots
