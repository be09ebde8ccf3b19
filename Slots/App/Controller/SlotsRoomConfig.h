#pragma once

#include <map>
#include <optional>
#include <string>
#include <vector>

#include "Common/Prelude.h"
#include "engine/base/JsonFwd.h"

namespace slots {

// Where a page stands on the machine screen.
enum class PagePlace { OverScreen, OverReels, UnderReels, UnderTable };

// A page that a machine names, by the name under which its class has registered itself.
struct SlotsRoomPage {
    std::string view = {};  // "" = the default page, or none where there is no default
    PagePlace place = PagePlace::OverScreen;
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
    Point tipPosition = {};  // from the first figure
};

// What a machine's room is made of: the block "Room" of its machine file. What the block leaves out is as
// the machine's type has it (SlotsMachineType.h).
struct SlotsRoomConfig {
    std::string view = {};
    std::string startPage = "SlotsFarmFreeSpinStartWidgetLocalized";  // "" = free spins start without one
    std::string endPage = "SlotsFarmFreeSpinEndWidgetLocalized";
    std::string effect = {};  // look of the free spins
    std::string loading = {};
    SlotsRoomPage payTable = {};
    std::string bottomBar = {};
    SlotsBonusGameConfig bonus = {};
    SlotsRoomJackpots jackpots = {};

    void read(const Json& room);
};

}  // namespace slots
