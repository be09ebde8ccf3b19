#include "Slots/App/SlotsConfig.h"

#include <map>

#include "Common/GlobalConfig.h"
#include "Common/Text.h"
#include "engine/Engine.h"

namespace slots {

engine::Point SlotsOffset() {
    const engine::Size screen = engine::screenSize();
    return {(screen.width - DESIGN_RESOLUTION_WIDTH) / 2, (screen.height - DESIGN_RESOLUTION_HEIGHT) / 2};
}

std::vector<int> SlotsSpinTestValue(const std::string& wanted) {
    if (const auto symbols = split(wanted, ","); symbols.size() >= 3) {
        std::vector<int> codes;
        codes.reserve(symbols.size());
        for (const std::string& symbol : symbols) codes.push_back(std::atoi(symbol.c_str()));
        return codes;
    }
    // Names of results that a developer can request. The server recognises their lists for every machine
    // type.
    static const std::map<std::string_view, std::vector<int>> presets{
        {"bonus", {3, 3, 7, 3, 3}},        {"freespin", {1, 9, 6, 8, 1}},
        {"five", {30, 30, 30, 30, 30}},    {"big", {15, 15, 15, 15, 15}},
        {"mega", {0, 0, 0, 12, 12}},       {"none", {0, 0, 0, 0, 0}},
        {"jackpot", {50, 50, 50, 50, 50}}, {"levelup", {60, 60, 60, 60, 60}},
        {"feature", {70, 70, 70, 70, 70}},
    };
    const auto found = presets.find(wanted);
    return found == presets.end() ? std::vector<int>{} : found->second;
}

}  // namespace slots
