#include "Slots/App/Theme/Model/SlotsThemeWorldConfig.h"

#include <algorithm>
#include <cctype>
#include <map>

#include "Slots/App/Theme/Model/WorldLayouts.h"
#include "engine/base/Json.h"

namespace slots {
namespace {

constexpr const char* PLATE = "slotsThemeItemBackground.png";

ThemePicture playButton(const WorldLayout& layout) {
    return {.image = "slotsThemeEntranceOn.png", .pos = layout.button};
}

ThemeSwitchPicture createEntranceBackground() {
    return {"slotsThemeEntranceBackgroundOn.png", "slotsThemeEntranceBackgroundOff.png", {0, -120}};
}

ThemeEntranceLook entranceLook(const WorldLayout& layout) {
    ThemeEntranceLook look;
    if (layout.hasPlates) look.backgroundImage = PLATE;
    look.entranceButton = playButton(layout);
    look.entranceLevelImage = {.image = "slotsThemeLevel.png", .pos = layout.badge};
    look.levelLabelPos = layout.level;
    look.entranceBackground = createEntranceBackground();
    if (layout.hasLanterns) {
        for (const Point pos : {Point{-120, 90}, Point{110, 90}})
            look.chinaImage.push_back({"slotsThemeDengOn.png", "slotsThemeDengOff.png", pos});
    }
    return look;
}

ThemeEntranceLook vipEntranceLook() {
    ThemeEntranceLook look;
    look.backgroundImage = PLATE;
    look.backgroundImageGray = "slotsThemeItemBackground_gray.png";
    look.lockImage = "slotsTheme_lock.png";
    look.lockImageGray = "slotsTheme_lock_gray.png";
    look.blueButton = "slotsTheme_vip_blue_btn.png";
    look.purpleButton = "slotsTheme_vip_purce_btn.png";
    look.downloadImage = "slotsTheme_lock_download.png";
    return look;
}

// Returns the lamps' positions: an arch that fills the distance to the next entrance.
std::array<Point, 10> lampPositions(const WorldLayout& layout) {
    std::array<Point, 10> places;
    const float gap = 500.0F / (places.size() + 1);
    for (std::size_t i = 0; i < places.size(); ++i) {
        const std::size_t fromEnd = std::min(i, places.size() - 1 - i);
        places[i] = {gap * static_cast<float>(i + 1), layout.lampHeights[fromEnd]};
    }
    return places;
}

// Returns the name that a machine's pictures use: "Farm" for slotFarm.
std::string pictureName(const std::string& machineName) {
    static const std::map<std::string, std::string> irregularNames{
        {"", "ComingSoon"}, {"casinoegypt", "Egypt"}, {"slotDragon5", "Dragon"}};
    const auto found = irregularNames.find(machineName);
    return found == irregularNames.end() ? machineName.substr(std::string("slot").size()) : found->second;
}

Point pointOf(const Json& row, const char* key) {
    const auto pair = jsonValue(row, key, std::array<float, 2>{});
    return {pair[0], pair[1]};
}

ThemePicture picture(const std::string& stem, Point pos, bool hasGray) {
    return {stem + ".png", hasGray ? stem + "_gray.png" : "", pos};
}

}  // namespace

SlotsThemeWorldConfig createWorldConfig(const std::string& worldName) {
    const WorldLayout& layout = worldLayoutOf(worldName);
    SlotsThemeWorldConfig world;
    // The folder doesn't depend on the edition, as all editions share the pictures of a world.
    const std::string folder = "SlotsTheme/" + worldName + "/";
    world.worldName = worldName;
    world.loadImage = "SlotsTheme/LoginWidget/loading_background.png";
    world.worldItemName = folder + "SlotsTheme" + worldName + "Item";
    world.particles = layout.particles;
    world.plateY = layout.plateY;
    if (layout.hasBackLayer) world.Background = folder + "themeBackground.png";
    world.Foreground = folder + "themeForeground.png";
    world.machinegroundInfo.x = layout.x;
    world.machinegroundInfo.speed = 2;
    world.machinegroundInfo.foreWorldPos = layout.previousWorldGatePos;
    if (world.isVip()) {
        world.machinegroundInfo.offsetX = 600;
        world.UIConfig.CommonConfig = vipEntranceLook();
        return world;
    }
    world.UIConfig.CommonConfig = entranceLook(layout);
    world.UIConfig.NextWorldConfig = {"slotsThemeOfftoworld.png", playButton(layout),
                                      createEntranceBackground()};
    world.levelIcon = {"slotsThemeLevelOn.png", "slotsThemeLevelOff.png", lampPositions(layout)};
    return world;
}

SlotsThemeMachine readThemeMachine(const Json& row, int place, bool isVip) {
    SlotsThemeMachine machine;
    machine.name = jsonValue(row, "name", std::string());
    machine.minLevel = isVip ? place + 1 : place * LEVELS_PER_MACHINE;
    const std::string word = pictureName(machine.name);
    const bool hasGray = isVip && !machine.name.empty();
    machine.themeImage = picture("slotsThemebg" + word, pointOf(row, "image"), hasGray);
    machine.themeLabel = picture("slotsThemeLabel" + word, pointOf(row, "label"), hasGray);
    if (row.contains("frame")) {
        std::string lower = word;
        std::ranges::transform(lower, lower.begin(), [](unsigned char c) { return std::tolower(c); });
        machine.themeBackground = picture("slotsThemeItem_" + lower, pointOf(row, "frame"), true);
    }
    if (row.contains("jackpot")) machine.jackpot = pointOf(row, "jackpot");
    for (const Json& extra : jsonValue(row, "externImageList", Json::array()))
        machine.externImageList.push_back(
            {.image = jsonValue(extra, "image", std::string()), .pos = pointOf(extra, "pos")});
    return machine;
}

}  // namespace slots
