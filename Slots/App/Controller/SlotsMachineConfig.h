#pragma once

#include <optional>
#include <string>
#include <vector>

#include "Common/Prelude.h"
#include "Slots/App/Controller/SlotsRoomConfig.h"
#include "host/platform/MachineJsonFwd.h"

namespace slots {

struct BetLine {
    std::vector<int> pos;  // row on each reel, from 0 at the top as in the machine file
    Color color;
};

// How a symbol fills its place on the reels.
struct SymbolShape {
    int id = 0;
    int cells = 1;  // it hangs from its own cell over those below
};

// One of the ways in which the player may take the free spins that he has won.
struct FreeSpinChoice {
    int spins = 0;
    int multiplier = 1;
};

// What lies on a page of the pay table.
struct PayTablePicture {
    std::string name;
    Point position = {};  // from the page's middle
    int z = 0;
    float scale = 1;
    bool ofOwnBar = false;  // tells of what the machine's own bottom bar alone offers
};

// Tells what "x 1" is worth, on the page whose prizes are times the bet per line.
struct PayTableUnit {
    int page = 1;         // 0: on none
    Point position = {};  // from the middle of the lower rim
};

struct ItemZOrder {
    int num = 0;
    int zOrder = 0;
};

// Places of the pictures on a page; an absent one is not shown.
struct PagePositions {
    std::optional<Point> title, content1, content2, content3;
    Point button = {};  // of its text, from the button's middle
    float buttonScale = 1;
    Point count = {};  // of the number of free spins, from where the layout has it
};

// The picture between the reels, where it stands among the symbols: over the common ones, below the special.
struct LinesInWindow {
    Point position;  // in the reel window
    float scale = 1;
};

// What some machines write on their line boxes.
struct LineBoxCaption {
    std::string picture;  // "": the word "LINE" in letters
    float fontSize;
    Point position;  // from the middle of the box
    Color color = WHITE;
};

// Reels, symbols, lines and places of one machine, from its file Slots/<machine>/<machine>.json.
// Any of its keys may be missing. Read once, never changed.
class SlotsMachineConfig {
  public:
    explicit SlotsMachineConfig(std::string machine) : machineName(std::move(machine)) {}

    static std::string fileOf(const std::string& machine);
    // Reads the machine's file; without one every field keeps its default.
    void readConfig();
    void readMachineConfig(const host::MachineJson& uiConfig);

    // A symbol chosen by `num`, below 0 by chance. isFeature: only symbols of free or of normal spins.
    int getRandomElement(int num, std::optional<bool> isFeature = {}) const;
    bool checkElement(int id) const;
    SymbolShape shapeOf(int id) const;
    bool isTall(int id) const { return shapeOf(id).cells > 1; }

    float columnPitch() const { return elementWidth + elementMargin; }
    float rowPitch() const { return elementHeight + elementVerticalMargin; }

    std::string machineName;
    SlotsRoomConfig room;

    // reels
    int tableColumnCount = 0;
    int tableRowCount = 0;
    float elementWidth = 0;
    float elementHeight = 0;
    float elementMargin = 0;
    float elementVerticalMargin = 0;
    float tableScale = 1.1F;
    bool tableSortDesc = false;  // true: row 1 is the bottom one

    // symbols
    int spinItemCount = 0;
    int wildElementId = -1;  // -1 = there is none; the same for the two below
    int wildFrameCount = 0;
    float wildFrameSpeed = 0;
    int bonusElementId = -1;
    int bonusFrameCount = 0;
    float bonusFrameSpeed = 0;
    int scatterElementId = -1;
    int scatterFrameCount = 0;
    float scatterFrameSpeed = 0;
    float scatterScale = 0;
    float scatterAnimationPosY = 0;
    bool elementAnimationScript = false;
    std::vector<ItemZOrder> spineItemZOrder;
    std::vector<SymbolShape> symbolShapes;  // those taller than one cell
    float symbolSize = 1;                   // of every symbol's picture
    std::optional<std::vector<int>> elementType, normalElementType, featureElementType;
    std::vector<int> stickyWildLooks;  // ordinary symbols that a pinned wild is shown as; empty: as itself

    // lines and bets
    int spinMaxLine = 0;
    std::vector<BetLine> betLineConfig;
    std::vector<int> betLineList;
    std::vector<int> betCreditList;  // ways machine, by line count
    int betCreditMult = 1;
    int bonusBetSpins = 0;  // that the bonus bet adds to each choice of free spins

    std::string personalPrize;                  // that grows beside the reels: "map", "crop"; "" = none
    std::vector<Chips> mapRewards;              // by pieces found
    std::vector<int> mapDragons;                // in a line, which bring the next piece; by pieces found
    std::vector<Chips> chickenPrizes;           // of the egg game: for one chicken, two, three; times the bet
    int freeSpins = 0;                          // that its scatters win
    std::vector<std::vector<int>> friendGifts;  // for free spins, by friend and how many of him there are
    std::vector<FreeSpinChoice> freeSpinChoices;  // none: the machine says how many there are

    // places, as offsets from the screen centre or from the part's usual place
    Point spinItemPosition, lineLayerPosition;
    std::optional<LinesInWindow> linesInWindow;
    Point itemLinePos, tableBgPos, tableFgPos, tableMovePos, scriptAnimationPos;
    Point payTablePosition, payTableClosePos, payTableNextPos, payTablePrePos;
    int payTablePageCount = 0;
    PayTableUnit payTableUnit;
    std::vector<std::string>
        payTableGrounds;  // of each page, the last for all that follow; none: the usual one
    std::vector<std::vector<PayTablePicture>> payTablePages;  // none: the pages that suit every machine
    Point gamblegamePosition;
    Color gamblegameTitleColor{0xFF, 0xCD, 0x53};
    Point spineBonusAnimationPos, spineBonusSelectedPos;
    std::vector<Point> spineBonusItemPos;
    float freespinEndWinLabelScale = 1;
    float freespinEndCountLabelScale = 1;
    float freespinStartScale = 1;
    float freespinStartPosX = 0;
    float freespinStartPosY = 0;
    Point freespinStartbtnPosDelta, freespinStartNumPosDelta;
    PagePositions bonusEndPagePos, freeSpinStartPagePos, freeSpinEndPagePos;
    Point lineBoxPos;
    Color lineBoxColor{0, 0, 0};
    std::optional<LineBoxCaption> lineBoxCaption;

    // habits of the room
    bool seatsInColumn = false;  // all seats on the left: the right side belongs to the jackpot
    double bonusShowTime = 2;    // seconds that won bonus symbols animate before their game opens
    double scatterShowTime = 2;  // the same for scatters, before the free spins are announced

  private:
    void readReels(const host::MachineJson& table);
    void readSymbolKinds(const host::MachineJson& uiConfig);
    void readPositions(const host::MachineJson& uiConfig);
    void readPages(const host::MachineJson& uiConfig);
};

}  // namespace slots
