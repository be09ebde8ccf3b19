#pragma once

namespace host {
class ScriptEntries;
}

namespace slots {

// The ways into the game layer: "Slots/main" is the list edition, "Slots/slotsThemeMain" the theme
// edition, "GameModules/GameModules" registers the games with the host.
void addEntries(host::ScriptEntries& entries);

}  // namespace slots
