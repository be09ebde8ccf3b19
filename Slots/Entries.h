#pragma once

namespace host {
class EntryPoints;
}

namespace slots {

// The entry points of the game layer: "Slots/main" starts the lobby, "Slots/slotsThemeMain" the themed
// worlds, and "GameModules/GameModules" registers the games with the host.
void addEntries(host::EntryPoints& entries);

}  // namespace slots
