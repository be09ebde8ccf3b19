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
    // machine scene
    std::string machineName;
    std::optional<CurrentTournament> tournament;

    // Won by the player, if its page has not been shown to the end.
    std::optional<host::SlotsReceiveJackpot> jackpot;

    Chips levelupBonus = 0;  // of a new level whose page the machine had no time to show

    // lobby and worlds
    bool isTourneys = false;  // opens the tournament pages
    std::string scrollToMachineName;
    std::string worldScene;  // "": the world that the player came from
};

// Registry of the scenes that GameUtil::replaceScene can open by name.
struct Scenes : Registry<Scenes, Ref<Scene>(const SceneArgs&)> {};

}  // namespace slots
