#pragma once

namespace host {
class EntryPoints;
}

namespace slots {

// The ways into the game layer: "Slots/main" is the list edition, "Slots/slotsThemeMain" the theme
// edition, "GameModules/GameModules" registers the games with the host.
void addEntries(host::EntryPoints& entries);

}  // namespace slots
