#include "Slots/App/Theme/Model/WorldLayouts.h"

#include <algorithm>

#include "Slots/App/SlotsConfig.h"
#include "engine/base/Log.h"

namespace slots {

const std::vector<Street>& streets() {
    const ThemeAir petals{"SlotsTheme/Particle/china_slots.plist", 17, 800};
    const ThemeAir snow{"SlotsTheme/Particle/ice_slots.plist", 17, 800};
    static const std::vector<Street> rows{
        {.world = "ChinaWorld",
         .onMap = {5, 5},
         .hasLanterns = true,
         .button = {5, -115},
         .badge = {0, -90},
         .level = {0, -125},
         .air = petals},
        {.world = "ForestWorld", .onMap = {5, 5}, .button = {5, -115}, .badge = {0, -90}, .level = {0, -125}},
        {.world = "EgyptWorld", .x = 400, .hasBackLayer = true, .lampHeights = {50, 55, 65, 85, 110}},
        {.world = "MagicWorld",
         .onMap = {0, -5},
         .gateBack = {-75, 45},
         .hasPlates = false,
         .button = {0, -130},
         .badge = {0, -105}},
        {.world = "FrozenWorld",
         .onMap = {5, -5},
         .plateY = -80,
         .button = {10, -125},
         .badge = {5, -100},
         .level = {5, -135},
         .air = snow},
        {.world = VIP_WORLD, .onMap = {5, 5}, .air = petals},
    };
    return rows;
}

const Street& streetOf(const std::string& world) {
    const auto found = std::ranges::find(streets(), world, &Street::world);
    if (found != streets().end()) return *found;
    Log::errorOnce("there is no " + world + " in Streets.cpp");
    return streets().front();
}

}  // namespace slots
