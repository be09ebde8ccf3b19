#pragma once

#include <optional>
#include <string>

#include "Common/CurrentTournament.h"
#include "Common/Registry.h"
#include "engine/scene/Scene.h"
#include "host/HostEvents.h"

namespace slots {

// Arguments for a new scene. Each scene reads only its own fields.
struct SceneArgs {
    // Fields of the machine scene.
    std::string machineName;
    std::optional<CurrentTournament> tournament;

    // Fields of the machine scene and of the lobby, for pages that were not shown to their end.
    std::optional<host::SlotsReceiveJackpot> jackpot;  // room jackpot that the player has won
    Chips levelupBonus = 0;                            // bonus of a new level

    // Part of the hall to show.
    bool isTourneys = false;  // scrolls the lobby to the tournaments
    std::string scrollToMachineName;
    std::string worldScene;  // "": the current world
};

// Registry of the scenes that GameUtil::replaceScene can open by name.
struct Scenes : Registry<Scenes, Ref<Scene>(const SceneArgs&)> {};

}  // namespace slots
