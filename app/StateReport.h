#pragma once

#include "app/Game.h"
#include "engine/base/Json.h"

namespace app {

// Returns the state of the game as a JSON object with a fixed order of keys, for scripted plays and tests.
nlohmann::ordered_json stateReport(Game& game);

// Returns the nodes with a name that would accept a tap now.
std::vector<engine::Ref<engine::Node>> findNamedTappable(Game& game);
// Returns a node of this name that would accept a tap now, or null.
engine::Ref<engine::Node> findTappableByName(Game& game, const std::string& name);

}  // namespace app
