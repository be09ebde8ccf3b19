#include "Slots/App/Theme/View/Hall/WorldStyle.h"

#include <algorithm>
#include <array>

#include "Slots/App/Theme/Model/SlotsThemeWorldConfig.h"

namespace slots {

const WorldStyle& WorldStyle::of(const std::string& worldName) {
    constexpr const char* PETALS = "SlotsTheme/Particle/china_slots.plist";
    constexpr const char* SNOW = "SlotsTheme/Particle/ice_slots.plist";
    static const std::array styles{
        WorldStyle{},
        WorldStyle{"ChinaWorld", PETALS, 17, 800, 0},
        WorldStyle{"FrozenWorld", SNOW, 17, 800, -80},
        WorldStyle{VIP_WORLD, PETALS, 17, 800, 0},
    };
    const auto found = std::ranges::find(styles, worldName, &WorldStyle::worldName);
    return found == styles.end() ? styles.front() : *found;
}

}  // namespace slots
