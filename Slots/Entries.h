#pragma once

namespace host {
class EntryPoints;
}

namespace slots {

// Adds the entry points of the game layer: "Slots/main" starts the lobby edition, "Slots/slotsThemeMain" an
// edition with themed worlds, and "GameModules/GameModules" registers the games with the host.
void addEntries(host::EntryPoints& entries);

}  // namespace slots
