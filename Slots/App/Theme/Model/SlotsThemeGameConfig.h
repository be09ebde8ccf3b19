#pragma once

#include <map>
#include <string>
#include <vector>

#include "Slots/App/Theme/Model/SlotsThemeWorldConfig.h"

namespace slots {

inline constexpr int VIP_WORLD_ID = 100;

struct SlotsThemeWorldInfo {
    int id = 0;  // 1 to 4 in the order of play, or VIP_WORLD_ID
    std::string worldName;
    std::string sceneName;
};

// One row of the world map; pictures are frames of the map's sheet.
struct SlotsThemeMapRow {
    int id = 0;  // as in SlotsThemeWorldInfo; the number after the last for the world that is still to come
    std::string worldName;
    Point pos;  // of the button, from its place in the row
    std::string imageName, buttonBackground, button;
};

// What one edition is made of: which worlds it plays in which order, and what is staked at which level.
// Read from "SlotsTheme/Worlds.json", by which the server plays too.
struct SlotsThemeGameConfig {
    // edition: "Ovenna", "Tirzell", "Brasko", "Fennick" or "Luvadra".
    static SlotsThemeGameConfig read(const std::string& edition);

    std::string name;
    int channel = 0;  // tells the server which edition speaks

    // Both by the level from which they hold on.
    std::map<int, std::vector<Chips>> betList;  // total bets, lowest first
    std::map<int, int> highRollerBet;           // multiples, -1 = none

    std::string backgroundMusic = "SlotsTheme/Music/slotThemeMusic.mp3";
    int unlockedMap = 0;                              // playable worlds
    std::vector<SlotsThemeWorldInfo> worldInfo;       // in the order of play, the VIP world last
    std::map<int, SlotsThemeWorldConfig> worldTable;  // by world id

    struct {
        std::string sheet = "SlotsTheme/WorldMap/SlotsThemeWorldMapInfo";
        std::string backgroundImage = "SlotsThemeWorldMapBackground.png";
        std::string closeButton = "SlotsThemeWorldMapClose.png";
        std::vector<SlotsThemeMapRow> mapList;  // by id
    } worldMapInfo;

    // The machine whose pack comes with the program: the first of world 1.
    std::string defaultMachine;
};

}  // namespace slots
