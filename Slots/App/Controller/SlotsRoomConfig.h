#pragma once

#include <map>
#include <optional>
#include <string>
#include <vector>

#include "Common/Prelude.h"
#include "host/platform/MachineJsonFwd.h"

namespace slots {

// Position of a page on the machine screen.
enum class PagePlace { OverScreen, OverReels, UnderReels, UnderTable };

// A page that a machine file names, by the name under which its class is registered.
struct SlotsRoomPage {
    std::string view = {};  // "": the default page, if there is one
    PagePlace place = PagePlace::OverScreen;
};

// A page that starts or ends free spins. Machines share the page classes and differ in these values.
struct SlotsFreeSpinPage {
    std::string view = {};  // "": no start page, or the default end page
    // Pictures by their position in the machine's FreeSpin...PagePos, and the one on the "button".
    std::map<std::string, std::string> texts = {};
    std::vector<std::string> leftAligned = {};        // positions whose picture grows to the right
    std::string music = "SlotsAudio_freespin_start";  // of the start page; "": the music does not change
    float countScale = 1;                             // scale of the number of free spins
    double delay = 0;                                 // seconds before the end page appears
    double countingTime = 2;                          // seconds in which the win counts up; 0: shown at once
    bool pops = false;        // the page grows from nothing, and bursts when its button is tapped
    double leaveTime = 0.31;  // seconds until a bursting page is removed

    // Returns the values for start pages, with the texts that most machines use.
    static SlotsFreeSpinPage startDefaults();
    // Returns the values for end pages, with the texts that most machines use.
    static SlotsFreeSpinPage endDefaults();
};

// The pages of one type of bonus game.
struct SlotsBonusGamePages {
    SlotsRoomPage beginPage = {}, game = {}, endPage = {};
};

struct SlotsBonusGameConfig {
    SlotsRoomPage choose = {};
    std::map<int, SlotsBonusGamePages> types = {};  // a type that is missing here has the default pages
    std::string endMusic = "SlotsAudio_freespin_end";
};

// Differences between the machines with friend symbols (friendly animals as tall as the reels).
struct SlotsRoomFriends {
    // The celebration of the friend symbols before free spins covers only the reels.
    bool feastInReels = false;
    bool panelOnRight = false;  // the panel that counts friend symbols is to the right of the reels
    bool waveTogether = false;  // friend symbols are animated after all reels have stopped, not reel by reel
};

// Animation names of the character that presents a jackpot. Some have another animation for bets that are too
// low to win.
struct SlotsJackpotAnimation {
    std::string name, disabled;
};

// A jackpot that all players of the room share, shown as an animated character with a counter.
struct SlotsJackpotFigure {
    Point position;       // from the middle of the screen's right edge
    Point labelPosition;  // from the figure
    float labelScale = 1;
    SlotsJackpotAnimation enter, normal, win;
};

struct SlotsRoomJackpots {
    std::vector<SlotsJackpotFigure> figures = {};
    Point tipPosition = {};  // from the first figure; with three jackpots, on the screen
};

// Classes and settings of a machine's screen, from the block "Room" of its machine file.
struct SlotsRoomConfig {
    std::string view = {};
    SlotsFreeSpinPage startPage = SlotsFreeSpinPage::startDefaults();
    SlotsFreeSpinPage endPage = SlotsFreeSpinPage::endDefaults();
    std::string effect = {};  // class of the visual effect during free spins
    std::string loading = {};
    std::string gambleGameBg = "Slots_bg_gamble.png";  // behind the cards of the double-up game
    SlotsRoomPage payTable = {};
    std::string bottomBar = {};
    SlotsBonusGameConfig bonus = {};
    SlotsRoomJackpots jackpots = {};
    SlotsRoomFriends friends = {};

    void read(const host::MachineJson& room);
};

}  // namespace slots
