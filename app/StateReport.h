#pragma once

#include "app/Game.h"
#include "engine/base/Json.h"

namespace app {

// What is going on, as one record in a fixed order: for plays by script and for those who read them.
nlohmann::ordered_json stateReport(Game& game);

// The touchable nodes that have a name.
std::vector<engine::Ref<engine::Node>> findNamedTappable(Game& game);
// The one of that name, or nothing.
engine::Ref<engine::Node> findTappableByName(Game& game, const std::string& name);

}  // namespace app
