#pragma once

namespace slots {

// Registers the games of the casino hall with the host.
void registerGameModules();

}  // namespace slots
