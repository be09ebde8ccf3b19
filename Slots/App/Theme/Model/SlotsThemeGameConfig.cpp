#include "Slots/App/Theme/Model/SlotsThemeGameConfig.h"

#include <algorithm>

#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsGameDataManager.h"
#include "engine/base/Json.h"
#include "engine/base/Log.h"

namespace slots {
namespace {

constexpr const char* WORLDS_FILE = "SlotsTheme/Worlds.json";

Json readWorldsFile() {
    const auto text = Engine::get().files().read(WORLDS_FILE);
    if (!text) Log::error(std::string("file not found: ") + WORLDS_FILE);
    return text ? parseJson(*text, WORLDS_FILE) : Json();
}

template <class Value>
std::map<int, Value> byLevel(const Json& table, const char* list, const char* key) {
    std::map<int, Value> values;
    for (const Json& row : jsonValue(table, list, Json::array()))
        values[jsonValue(row, "fromLevel", 0)] = jsonValue(row, key, Value());
    return values;
}

Json editionNamed(const Json& table, const std::string& name) {
    for (const Json& edition : jsonValue(table, "editions", Json::array()))
        if (jsonValue(edition, "name", std::string()) == name) return edition;
    Log::error(std::string(WORLDS_FILE) + ": unknown edition " + name);
    return Json::object();
}

std::vector<SlotsThemeMachine> readMachines(const Json& rows, bool isVip) {
    std::vector<SlotsThemeMachine> machines;
    for (const Json& row : rows) {
        machines.push_back(readThemeMachine(row, static_cast<int>(machines.size()), isVip));
        if (const auto* listed = gameData().getMachineInfoByName(machines.back().name))
            machines.back().id = listed->machineId;
    }
    return machines;
}

SlotsThemeWorldConfig readWorldConfig(const std::string& name, const Json& machines) {
    SlotsThemeWorldConfig world = createWorldConfig(name);
    world.UIConfig.NormalConfig = readMachines(machines, world.isVip());
    return world;
}

void addWorld(SlotsThemeGameConfig& config, int id, const std::string& name, const Json& machines) {
    config.worldInfo.push_back({id, name, worldLayoutOf(name).sceneName()});
    config.worldTable[id] = readWorldConfig(name, machines);
}

std::vector<SlotsThemeMapRow> readWorldMapConfig(const SlotsThemeGameConfig& config) {
    std::vector<SlotsThemeMapRow> rows;
    for (const WorldLayout& layout : worldLayouts()) {
        const auto found = std::ranges::find(config.worldInfo, layout.world, &SlotsThemeWorldInfo::worldName);
        const int id = found == config.worldInfo.end() ? config.unlockedMap + 1 : found->id;
        const std::string picture = "SlotsTheme" + layout.world;
        rows.push_back({id, layout.world, layout.mapButtonOffset, picture + "Image.png",
                        picture + "ButtonImage.png", picture + "Button.png"});
    }
    std::ranges::sort(rows, {}, &SlotsThemeMapRow::id);
    return rows;
}

}  // namespace

SlotsThemeGameConfig SlotsThemeGameConfig::read(const std::string& edition) {
    const Json table = readWorldsFile();
    const Json own = editionNamed(table, edition);
    SlotsThemeGameConfig config;
    config.name = edition;
    config.channel = jsonValue(own, "channel", 0);
    config.betList = byLevel<std::vector<Chips>>(table, "betList", "bets");
    config.highRollerBet = byLevel<int>(table, "highRollerBet", "multiple");
    for (const Json& world : jsonValue(own, "worlds", Json::array())) {
        const int id = ++config.unlockedMap;
        addWorld(config, id, jsonValue(world, "name", std::string()), jsonValue(world, "machines", Json()));
        auto& layer = config.worldTable[id].machinegroundInfo;
        layer.speed = jsonValue(world, "speed", layer.speed);
    }
    addWorld(config, VIP_WORLD_ID, VIP_WORLD, jsonValue(table, "vipWorld", Json::array()));
    config.worldMapInfo.mapList = readWorldMapConfig(config);
    if (const auto first = config.worldTable.find(1); first != config.worldTable.end())
        config.defaultMachine = first->second.UIConfig.NormalConfig.at(0).name;
    return config;
}

}  // namespace slots
