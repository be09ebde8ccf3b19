#pragma once

#include <optional>
#include <string>
#include <vector>

#include "Common/Prelude.h"
#include "Slots/App/Controller/SlotsRoomConfig.h"
#include "host/platform/MachineJsonFwd.h"

namespace slots {

struct BetLine {
    std::vector<int> pos;  // row on each reel; 0 is the top row
    Color color;
};

// Number of cells that a symbol covers.
struct SymbolShape {
    int id = 0;
    int cells = 1;  // from the symbol's own cell downwards
};

// An option that the player can choose after winning free spins.
struct FreeSpinChoice {
    int spins = 0;
    int multiplier = 1;
};

// A picture on a page of the pay table.
struct PayTablePicture {
    std::string name;
    Point position = {};  // from the centre of the page
    int z = 0;
    float scale = 1;
    bool ofOwnBar = false;  // shown only together with the machine's own bottom bar, which it explains
};

// Label that tells the value of "x 1", on the pay table page whose prizes are multiples of the line bet.
struct PayTableUnit {
    int page = 1;         // 0: on no page
    Point position = {};  // from its default position
};

struct ItemZOrder {
    int num = 0;
    int zOrder = 0;
};

// Positions of the pictures on a page. Pictures without a position are hidden.
struct PagePositions {
    std::optional<Point> title, content1, content2, content3;
    Point button = {};  // of the text, from the centre of the button
    float buttonScale = 1;
    Point count = {};  // of the number of free spins, relative to its position in the layout
};

// Position of the picture between the reels (`tableLineBg`) in machines that show it in front of common
// symbols and behind special symbols.
struct LinesInWindow {
    Point position;  // in the reel window
    float scale = 1;
};

// Caption on the line boxes of some machines.
struct LineBoxCaption {
    std::string picture;  // "": the word "LINE" as text
    float fontSize;
    Point position;  // from the centre of the box
    Color color = WHITE;
};

// Reels, symbols, lines and positions of one machine, from its file Slots/<machine>/<machine>.json.
class SlotsMachineConfig {
  public:
    explicit SlotsMachineConfig(std::string machine) : machineName(std::move(machine)) {}

    static std::string fileOf(const std::string& machine);
    // Reads the machine's file. Without a file, every field keeps its default.
    void readConfig();
    void readMachineConfig(const host::MachineJson& uiConfig);

    // Returns the symbol with the index `num` modulo the number of symbols, or a random one if `num` is
    // negative. isFeature: restricts the choice to the symbols of free spins (true) or of normal spins
    // (false).
    int getRandomElement(int num, std::optional<bool> isFeature = {}) const;
    bool checkElement(int id) const;
    SymbolShape shapeOf(int id) const;
    bool isTall(int id) const { return shapeOf(id).cells > 1; }

    float columnPitch() const { return elementWidth + elementMargin; }
    float rowPitch() const { return elementHeight + elementVerticalMargin; }

    std::string machineName;
    SlotsRoomConfig room;

    // ---- reels ----
    int tableColumnCount = 0;
    int tableRowCount = 0;
    float elementWidth = 0;
    float elementHeight = 0;
    float elementMargin = 0;
    float elementVerticalMargin = 0;
    float tableScale = 1.1F;
    bool tableSortDesc = false;  // true: row 1 is the bottom one

    // ---- symbols ----
    int spinItemCount = 0;
    int wildElementId = -1;  // -1: none, also for the bonus and the scatter symbol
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
    std::vector<SymbolShape> symbolShapes;  // symbols taller than one cell
    float symbolSize = 1;                   // scale of all symbol pictures
    std::optional<std::vector<int>> elementType, normalElementType, featureElementType;
    std::vector<int> stickyWildLooks;  // symbols whose pictures a sticky wild shows; empty: the wild's own

    // ---- lines and bets ----
    int spinMaxLine = 0;
    std::vector<BetLine> betLineConfig;
    std::vector<int> betLineList;
    std::vector<int> betCreditList;  // by number of selected reels, for machines with ways instead of lines
    int betCreditMult = 1;
    int bonusBetSpins = 0;  // free spins that the bonus bet adds to each choice

    std::string personalPrize;         // prize collected beside the reels: "map", "crop" or "" (none)
    std::vector<Chips> mapRewards;     // by number of map pieces found
    std::vector<int> mapDragons;       // dragons in a line that win the next map piece, by pieces found
    std::vector<Chips> chickenPrizes;  // egg game: prizes for one to three chickens, in total bets
    int freeSpins = 0;                 // won at once, if their number is fixed
    // Values of the side panel's counters (multiplier, free spins, pay) by the number of friend symbols.
    std::vector<std::vector<int>> friendCounterValues;
    std::vector<FreeSpinChoice> freeSpinChoices;

    // ---- positions, mostly as offsets from the screen centre or from the default position ----
    Point spinItemPosition, lineLayerPosition;
    std::optional<LinesInWindow> linesInWindow;
    Point itemLinePos, tableBgPos, tableFgPos, tableMovePos, scriptAnimationPos;
    Point payTablePosition, payTableClosePos, payTableNextPos, payTablePrePos;
    int payTablePageCount = 0;
    PayTableUnit payTableUnit;
    // Background of each pay table page. The last one is also used for all further pages. Empty: the default
    // background.
    std::vector<std::string> payTableBackgrounds;
    std::vector<std::vector<PayTablePicture>> payTablePages;  // empty: the common pages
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

    // ---- behaviour of the room ----
    bool seatsInColumn = false;  // all seats on the left, as the right side is taken
    double bonusShowTime = 2;    // seconds that won bonus symbols are animated before their game opens
    double scatterShowTime = 2;  // seconds that won scatters are animated before the free spins are announced

  private:
    void readReels(const host::MachineJson& table);
    void readSymbolKinds(const host::MachineJson& uiConfig);
    void readPositions(const host::MachineJson& uiConfig);
    void readPages(const host::MachineJson& uiConfig);
};

}  // namespace slots
