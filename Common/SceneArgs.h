#pragma once

#include <optional>
#include <string>

#include "Common/PlayedTournament.h"
#include "Common/Registry.h"
#include "engine/scene/Scene.h"

namespace slots {

// What a new scene is told. Each scene reads its own lines.
struct SceneArgs {
    // the machine scene
    std::string machineName;
    std::optional<PlayedTournament> tournament;

    // lobby and worlds
    bool isTourneys = false;  // open on the tournament pages
    std::string scrollToMachineName;
    std::string worldScene;  // "" = the world that the player came from
    Chips levelupBonus = 0;  // a level-up bonus that the machine scene had no time to show
};

// Scenes by name, as GameUtil::replaceScene finds them.
struct Scenes : Registry<Scenes, Ref<Scene>(const SceneArgs&)> {};

}  // namespace slots
