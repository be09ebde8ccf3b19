#include "Slots/App/Theme/Model/WorldLayouts.h"

#include <algorithm>

#include "Slots/App/SlotsConfig.h"
#include "engine/base/Log.h"

namespace slots {

const std::vector<WorldLayout>& worldLayouts() {
    const ThemeParticles petals{"SlotsTheme/Particle/china_slots.plist", 17, 800};
    const ThemeParticles snow{"SlotsTheme/Particle/ice_slots.plist", 17, 800};
    static const std::vector<WorldLayout> rows{
        {.world = "ChinaWorld",
         .mapButtonOffset = {5, 5},
         .hasLanterns = true,
         .button = {5, -115},
         .badge = {0, -90},
         .level = {0, -125},
         .particles = petals},
        {.world = "ForestWorld",
         .mapButtonOffset = {5, 5},
         .button = {5, -115},
         .badge = {0, -90},
         .level = {0, -125}},
        {.world = "EgyptWorld", .x = 400, .hasBackLayer = true, .lampHeights = {50, 55, 65, 85, 110}},
        {.world = "MagicWorld",
         .mapButtonOffset = {0, -5},
         .previousWorldGatePos = {-75, 45},
         .hasPlates = false,
         .button = {0, -130},
         .badge = {0, -105}},
        {.world = "FrozenWorld",
         .mapButtonOffset = {5, -5},
         .plateY = -80,
         .button = {10, -125},
         .badge = {5, -100},
         .level = {5, -135},
         .particles = snow},
        {.world = VIP_WORLD, .mapButtonOffset = {5, 5}, .particles = petals},
    };
    return rows;
}

const WorldLayout& worldLayoutOf(const std::string& world) {
    const auto found = std::ranges::find(worldLayouts(), world, &WorldLayout::world);
    if (found != worldLayouts().end()) return *found;
    Log::errorOnce("no layout for " + world + ": add it to WorldLayouts.cpp");
    return worldLayouts().front();
}

}  // namespace slots
