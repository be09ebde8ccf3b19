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

// One row of the world map. Its pictures are sprite frames of the map's sheet.
struct SlotsThemeMapRow {
    int id = 0;  // as in SlotsThemeWorldInfo; unlockedMap + 1: a future world
    std::string worldName;
    Point pos;  // of the button, from its default place in the row
    std::string imageName, buttonBackground, button;
};

// The configuration of an edition: its worlds in the order of play, and the bets at each level. It is read
// from "SlotsTheme/Worlds.json", which the server uses, too.
struct SlotsThemeGameConfig {
    // edition: "Ovenna", "Tirzell", "Brasko", "Fennick" or "Luvadra".
    static SlotsThemeGameConfig read(const std::string& edition);

    std::string name;
    int channel = 0;  // identifies the edition to the server

    // Total bets and high-roller multiples, by the level from which they are valid.
    std::map<int, std::vector<Chips>> betList;  // total bets, lowest first
    std::map<int, int> highRollerBet;           // multiples, -1 = none

    std::string backgroundMusic = "SlotsTheme/Music/slotThemeMusic.mp3";
    int unlockedMap = 0;                              // number of playable worlds without the VIP world
    std::vector<SlotsThemeWorldInfo> worldInfo;       // in the order of play, the VIP world last
    std::map<int, SlotsThemeWorldConfig> worldTable;  // by world id

    struct {
        std::string sheet = "SlotsTheme/WorldMap/SlotsThemeWorldMapInfo";
        std::string backgroundImage = "SlotsThemeWorldMapBackground.png";
        std::string closeButton = "SlotsThemeWorldMapClose.png";
        std::vector<SlotsThemeMapRow> mapList;  // by id
    } worldMapInfo;

    // The machine whose pack comes with the program: the first machine of world 1.
    std::string defaultMachine;
};

}  // namespace slots
