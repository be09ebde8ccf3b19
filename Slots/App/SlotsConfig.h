#pragma once

// Constants of the slots game. Values from the machine files are in SlotsMachineConfig.h.

#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Geometry.h"

namespace slots {

// Name of the server zone, its service client and its response handler.
inline constexpr const char* SlotsAppName = "QVSlots";
inline constexpr const char* VIP_WORLD = "VipWorld";

inline constexpr double SLOTS_SKIN_TAG = 3.0;
inline constexpr const char* SLOTS_THEME_TAG = "1.0";

// Maximum time that the reels wait for a spin result.
inline constexpr double SPIN_TIME_OUT = 30;
// Additional time that columns spin if free spins or another feature may follow.
inline constexpr double NERVOUS_SPIN_DELAY_TIME = 1.5;
// Developer switch: the spin button also works in free spins, which then mostly wait for it.
inline constexpr bool SLOTS_FREE_SPIN_TEST = false;

inline constexpr const char* SLOTS_FARM_MODULE_NAME = "casinofarm";  // needs no download
inline constexpr const char* SLOTS_TOURNAMENT_MODULE_NAME = "tournament";

enum SlotsTournamentType {
    SLOTS_TOURNAMENT_TYPE_DURABLE = 1,
    SLOTS_TOURNAMENT_TYPE_DURABLE_FL = 2,  // first and last places win
    SLOTS_TOURNAMENT_TYPE_TIMELIMIT = 3,
};

// Music volume while a win is celebrated.
inline constexpr double BACKGROUND_VOLUME = 0.7;
inline constexpr int RATE_TASK_ID = 1;
inline constexpr int SLOTS_ONLINE_USERS_SHOW_COUNT = 5;

// Symbol id in cells that another symbol covers.
inline constexpr int SLOTS_MAGIC_ITEM = 100;
inline constexpr int SLOTS_VAMPIRE_ITEM_WHITE = 12;
inline constexpr int SLOTS_VAMPIRE_ITEM_BLACK = 13;
// On machines with tall symbols, scatters appear only up to this column.
inline constexpr int STICKY_SCATTER_APPEAR_MAX_COLUMN = 3;

enum class DrawLineType { kDrawBetLine = 0, kDrawWinLine = 1, kDrawOneWinLine = 2 };

// Returns the offset that centres the 960 x 640 design on the actual screen.
engine::Point SlotsOffset();

// Z-orders of the machine screen. The layer that holds the reels and their frame (`tableLayer`) has the
// z-order TableBg in the game view, and values from TableBg to TableFg mostly order its children. Z-orders of
// symbols, which the machine files define, stay below 90.
namespace SlotsWidgetZIndex {
enum Layer : int {
    Background = 0,
    TableBg = 100,
    SpinItems = 200,
    TableLineBg = 385,
    GambleGameBg = 390,  // below TableFg, the frame of the reels
    TableFg = 400,
    GambleGame = 600,
    LineView = 700,
    FeatureEffect = 800,
    ElementAnimation = 850,
    Players = 900,
    LineBox = 930,  // in front of the players
    SideBar = 950,
    TopBar = 1100,
    BottomBar = 1200,
    GambleGameBtn = 1300,
    SmallEffect = 1400,
    PushWidget = 1500,
    AlertWidget = 1600,
    AboveAll = 10000,
};
}

// Sort keys of the result steps: the lowest key runs first. Callers add offsets of at most 10.
namespace SlotsWorkflowSort {
enum Key : int {
    EnterRoom = -400,  // before all others: pending games start after the entry animation
    ShowWinLines = -300,
    ChipsUpping = -200,
    // The celebration of five of a kind, and steps without a key of their own, have the sort key 0.
    VideoBonus = 100,
    ItemsAnimation = 200,
    FlyWinNumber = 300,
    WinFire = 600,
    Megawin = 700,
    Bigwin = 800,
    // Runs before FeatureAnimation, as the page of the treasure map must open while the step "CollectMap"
    // still blocks at that key.
    LevelJackpot = 850,
    FeatureAnimation = 870,
    FullScreen = 900,
    LevelUp = 950,  // rewards of the paid spin are shown before its bonus game and free spins
    BonusElement = 1000,
    BonusGame = 1100,
    ScatterElement = 1200,
    ScatterStart = 1300,
    Scatter = 1400,
    FreeSpinSelect = 1500,
    FreeSpinStart = 1600,
    CheckFreespin = 1700,
    BeforeFreeSpinEnd = 1800,
    FreeSpinEnd = 1900,
    FreeSpinComplete = 2000,
    Bankrupt = 2200,
    GambleGame = 2400,
    RefreshButtons = 2500,
    TipsVideoBonus = 2600,
    RateUs = 2650,
    showAutoSpin = 2700,
    OnlineUser = 2800,
    Idle = 2900,
    // Above most pop-ups, which are shown before the next free spin.
    FreeSpin = 3000,
    AutoSpin = 3100,
    CreditsEmpty = 3200,  // blocks permanently, so it must be the last
};
}

// Names by which steps can be found.
namespace SlotsStep {
inline constexpr const char* AutoSpin = "AutoSpin";
inline constexpr const char* Bankrupt = "Bankrupt";
inline constexpr const char* BonusGame = "BonusGame";
inline constexpr const char* CheckFreespin = "checkfreespin";
inline constexpr const char* CreditsEmpty = "CreditsEmpty";
inline constexpr const char* CropHelp = "CropHelp";
inline constexpr const char* EnterRoom = "EnterRoom";
inline constexpr const char* FreeSpin = "FreeSpin";
inline constexpr const char* FreeSpinStart = "FreeSpinStart";
inline constexpr const char* GambleGame = "GambleGame";
inline constexpr const char* Hurrah = "Hurrah";
inline constexpr const char* Jackpot = "Jackpot";
inline constexpr const char* LevelUp = "LevelUp";
inline constexpr const char* RateUs = "RateUs";
inline constexpr const char* ShowWinLines = "ShowWinLines";
inline constexpr const char* SpinComplete = "spinComplete";      // reel step
inline constexpr const char* SpinForTimeOut = "spinForTimeOut";  // reel step
inline constexpr const char* WinValueEffect = "WinValueEffect";
}  // namespace SlotsStep

// Sort keys of the reel steps. The column number is added to PreSpin and SpinColumnBase.
namespace SlotsSpinWorkflowSort {
enum Key : int { PreSpin = 0, SpinColumnBase = 100, SpinCompleted = 200 };
}

// ---- reels -----------------------------------------------------------------------------------------------

using ReelStrips = std::vector<std::vector<int>>;

// Parses the spin result that a developer requests: at least three numbers joined by ",", or the name of a
// preset. Returns an empty list if the text is neither.
std::vector<int> SlotsSpinTestValue(const std::string& wanted);

}  // namespace slots
