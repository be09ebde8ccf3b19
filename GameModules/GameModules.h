#pragma once

namespace slots {

// Registers the available games and their entry points with the host.
void registerGameModules();

}  // namespace slots
