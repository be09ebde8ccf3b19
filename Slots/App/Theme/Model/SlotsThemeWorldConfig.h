#pragma once

#include <array>
#include <optional>
#include <string>
#include <vector>

#include "Common/Prelude.h"
#include "Slots/App/SlotsConfig.h"
#include "Slots/App/Theme/Model/WorldLayouts.h"

namespace slots {

// The number of player levels from one machine or world to the next.
inline constexpr int LEVELS_PER_MACHINE = 10, LEVELS_PER_WORLD = 50;

// Pictures are sprite frames. Positions are offsets from the entrance or gate.
struct ThemePicture {
    std::string image;
    std::string imageGray = {};  // while the machine is locked; VIP world only
    Point pos = {};
};

struct ThemeSwitchPicture {
    std::string imageOn, imageOff;
    Point pos;
};

// One machine on the street of a world.
struct SlotsThemeMachine {
    // Id on the server. -1: the machine isn't built yet, and its entrance announces a new one.
    Id id = -1;
    std::string name;
    // Number of levels after the world's first machine. In the VIP world, the tier, from 1.
    int minLevel = 0;
    ThemePicture themeImage, themeLabel;
    std::optional<ThemePicture> themeBackground;  // frame behind the picture; VIP world only
    std::optional<Point> jackpot;                 // centre of the jackpot title, if it is shown
    std::vector<ThemePicture> externImageList;    // shown with the jackpots
};

// The look that all entrances of a world share.
struct ThemeEntranceLook {
    std::string backgroundImage;  // plate behind the entrance, "" = none
    ThemePicture entranceButton;
    ThemePicture entranceLevelImage;  // badge with a lock
    Point levelLabelPos;              // of the level on the badge
    ThemeSwitchPicture entranceBackground;
    std::vector<ThemeSwitchPicture> chinaImage;  // lanterns, lit if the machine is unlocked

    // VIP world only
    std::string backgroundImageGray, lockImage, lockImageGray;
    // blueButton: locked or not downloaded; purpleButton: playable.
    std::string blueButton, purpleButton;
    std::string downloadImage;
};

struct ThemeGateLook {
    std::string backgroundImage;  // the target world's picture is in its centre
    ThemePicture entranceButton;
    ThemeSwitchPicture entranceBackground;
};

// A layer moves `speed` points for each point that the scroll view is scrolled.
struct ThemeParallaxLayer {
    float x = 0;
    float speed = 1;
};

// A world: one long street with five entrances. Except in the VIP world, ten lamps follow each of them, and
// gates lead to the neighbouring worlds.
struct SlotsThemeWorldConfig {
    std::string worldName;
    std::string loadImage;      // on the loading page
    std::string worldItemName;  // the world's sheet, without extension
    std::string Background;     // back layer, "" = none
    std::string Foreground;     // middle layer
    ThemeParticles particles;
    float plateY = 0;  // of the plates behind entrances and gates
    Size worldSize{2249, 640};
    Point worldOriginalPos;

    ThemeParallaxLayer backgroundInfo{0, 0.5F};
    ThemeParallaxLayer foregroundInfo{0, 1};
    struct MachineLayer : ThemeParallaxLayer {
        float offsetX = 500;  // from one entrance to the next
        float offsetY = 45;   // above the middle of the screen
        Point foreWorldPos;   // of the gate to the previous world; the first entrance follows it
        float nextWorldY = 45;
    } machinegroundInfo;

    struct {
        ThemeEntranceLook CommonConfig;
        std::optional<ThemeGateLook> NextWorldConfig;  // both gates; none in the VIP world
        std::vector<SlotsThemeMachine> NormalConfig;   // five, in the order in which they are unlocked
    } UIConfig;

    struct {
        std::string imageOn, imageOff;
        std::array<Point, 10> pos;
    } levelIcon;

    bool isVip() const { return worldName == VIP_WORLD; }
};

// Creates the look of a world, without its machines. It is the same in all editions.
SlotsThemeWorldConfig createWorldConfig(const std::string& worldName);

// Reads a machine from the table of worlds: {name, image, label, frame, jackpot, externImageList}. `place`
// counts from 0.
SlotsThemeMachine readThemeMachine(const Json& row, int place, bool isVip);

}  // namespace slots
