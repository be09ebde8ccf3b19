#pragma once

#include <map>
#include <optional>
#include <string>
#include <vector>

#include "Common/Prelude.h"
#include "host/platform/MachineJsonFwd.h"

namespace slots {

// Where a page stands on the machine screen.
enum class PagePlace { OverScreen, OverReels, UnderReels, UnderTable };

// A page that a machine names, by the name under which its class has registered itself.
struct SlotsRoomPage {
    std::string view = {};  // "" = the default page, or none where there is no default
    PagePlace place = PagePlace::OverScreen;
};

// A page that opens or closes free spins. Machines share the classes and change this row.
struct SlotsFreeSpinPage {
    std::string view = {};  // "" = no start page, or the celebration at the end
    std::map<std::string, std::string> texts =
        {};                                     // by place in the machine's FreeSpin...PagePos; and "button"
    std::vector<std::string> leftAligned = {};  // places whose text grows to the right
    std::string music = "SlotsAudio_freespin_start";  // of the page that opens them; "" = what plays goes on
    float countScale = 1;                             // of the number of free spins
    double delay = 0;                                 // before the page that ends them comes
    double countingTime = 2;  // in which the win counts itself up; 0 = it stands there
    bool pops = false;        // comes out of nothing, and bursts when it is tapped ...
    double leaveTime = 0.31;  // ... so long before it is gone

    // With the texts that most machines have.
    static SlotsFreeSpinPage startDefaults();
    static SlotsFreeSpinPage endDefaults();
};

// The pages of one kind of bonus game.
struct SlotsBonusGamePages {
    SlotsRoomPage beginPage = {}, game = {}, endPage = {};
};

struct SlotsBonusGameConfig {
    SlotsRoomPage choose = {};
    std::map<int, SlotsBonusGamePages> types = {};  // a kind that is not here has the default pages
    std::string endMusic = "SlotsAudio_freespin_end";
};

// What machines with friends as tall as their reels do each in its own way.
struct SlotsRoomFriends {
    bool feastInReels = false;  // where they gather before free spins, in place of the whole screen
    bool panelOnRight = false;  // of the reels: the counters that they fill
    bool waveTogether = false;  // when all have landed, in place of each with its column
};

// An animation of a jackpot's figure, and the dull one, where there is such, that shows while the bet is too
// small to win.
struct SlotsJackpotAnimation {
    std::string name, disabled;
};

// One jackpot that all players of the room share: a figure with a counter.
struct SlotsJackpotFigure {
    Point position;       // from the middle of the screen's right edge
    Point labelPosition;  // from the figure
    float labelScale = 1;
    SlotsJackpotAnimation enter, normal, win;
};

struct SlotsRoomJackpots {
    std::vector<SlotsJackpotFigure> figures = {};
    Point tipPosition = {};  // from the first figure; of three levels on the screen
};

// What a machine's room is made of: the block "Room" of its machine file.
struct SlotsRoomConfig {
    std::string view = {};
    SlotsFreeSpinPage startPage = SlotsFreeSpinPage::startDefaults();
    SlotsFreeSpinPage endPage = SlotsFreeSpinPage::endDefaults();
    std::string effect = {};  // look of the free spins
    std::string loading = {};
    std::string gambleGameBg = "Slots_bg_gamble.png";  // under the cards of the double-up game
    SlotsRoomPage payTable = {};
    std::string bottomBar = {};
    SlotsBonusGameConfig bonus = {};
    SlotsRoomJackpots jackpots = {};
    SlotsRoomFriends friends = {};

    void read(const host::MachineJson& room);
};

}  // namespace slots
