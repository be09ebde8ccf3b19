#pragma once

#include <optional>
#include <string>

#include "Common/CurrentTournament.h"
#include "Common/Registry.h"
#include "engine/scene/Scene.h"
#include "host/HostEvents.h"

namespace slots {

// What a new scene is told. Each scene reads its own lines.
struct SceneArgs {
    // the machine scene
    std::string machineName;
    std::optional<CurrentTournament> tournament;

    std::optional<host::SlotsReceiveJackpot> jackpot;  // the player's own, if its page has not closed yet

    Chips levelupBonus = 0;  // of a new level whose page the machine had no time to show

    // lobby and worlds
    bool isTourneys = false;  // open on the tournament pages
    std::string scrollToMachineName;
    std::string worldScene;  // "" = the world that the player came from
};

// Scenes by name, as GameUtil::replaceScene finds them.
struct Scenes : Registry<Scenes, Ref<Scene>(const SceneArgs&)> {};

}  // namespace slots
