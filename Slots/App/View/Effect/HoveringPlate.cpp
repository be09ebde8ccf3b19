#include "Slots/App/View/Effect/HoveringPlate.h"

#include <algorithm>
#include <cmath>
#include <vector>

#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsMachineConfig.h"
#include "Slots/App/View/Base/SlotsSpinItemsWidget.h"

namespace slots {
namespace {

// A tall symbol wins as a whole, whichever of its cells lies on the line.
bool showsWinner(const SlotsSpinItemsWidget& reels, Cell cell) {
    bool hasWinner = false;
    bool isInTall = false;
    for (int row = 1; row <= reels.tableRowCount; ++row) {
        const auto symbol = reels.item({cell.col, row});
        hasWinner = hasWinner || symbol->isWin;
        const bool reachesCell = row <= cell.row && cell.row < row + config().shapeOf(symbol->itemId).cells;
        isInTall = isInTall || (config().isTall(symbol->itemId) && reachesCell);
    }
    return isInTall ? hasWinner : reels.item(cell)->isWin;
}

bool coversWinner(const SlotsSpinItemsWidget& reels, Size plate, PlatePlace place) {
    constexpr float FIGURE = 1.16F;  // of a cell: it has leapt out
    const Point pitch = reels.getElementDefaultPostion(2, 1) - reels.getElementDefaultPostion(1, 2);
    const Size reach{(plate.width * place.scale + FIGURE * pitch.x) / 2,
                     (plate.height * place.scale + FIGURE * std::abs(pitch.y)) / 2};
    for (int column = 1; column <= reels.tableColumnCount; ++column) {
        for (int row = 1; row <= reels.tableRowCount; ++row) {
            const Point apart = reels.getElementDefaultPostion(column, row) - place.position;
            const bool isNear = std::abs(apart.x) < reach.width && std::abs(apart.y) < reach.height;
            if (isNear && showsWinner(reels, {column, row})) return true;
        }
    }
    return false;
}

// Over the outermost reels it has room only where they are wide.
bool staysInFrame(const SlotsSpinItemsWidget& reels, Size plate, PlatePlace place) {
    constexpr float OVER_FRAME = 12;
    const float width = reels.itemPanel->size().width;
    const float room = std::min(place.position.x, width - place.position.x);
    return room >= width / static_cast<float>(reels.tableColumnCount) ||
           room >= plate.width * place.scale / 2 - OVER_FRAME;
}

}  // namespace

PlatePlace freePlaceOn(const SlotsSpinItemsWidget& reels, const HoveringPlate& plate, float scale,
                       Rect field) {
    constexpr float SMALL = 0.66F;
    constexpr float MEDIUM = 0.85F;
    const Size window = reels.itemPanel->size();
    const float height = plate.rays * plate.size.height;
    const float aboveField = field.y + field.height + height * SMALL / 2;
    const PlatePlace edge{reels.itemPanel->toLocal({field.center().x, aboveField}), SMALL};
    if (std::none_of(reels.itemList.begin(), reels.itemList.end(),
                     [](const auto& symbol) { return symbol->isWin; }))
        return edge;

    std::vector<Point> places;
    const int halves = 2 * reels.tableColumnCount;
    for (int half = 1; half < halves; ++half) {
        const float x = window.width * static_cast<float>(half) / static_cast<float>(halves);
        for (int row = 1; row <= reels.tableRowCount; ++row)
            places.push_back({x, reels.getElementDefaultPostion(1, row).y});
    }
    std::ranges::stable_sort(places, {}, [middle = window.center()](Point p) {
        return std::abs(p.x - middle.x) + std::abs(p.y - middle.y);
    });
    for (const float tried : {scale, std::min(scale, MEDIUM), std::min(scale, SMALL)}) {
        const float highest = window.height - height * tried / 2;  // below the machine's name
        for (const Point position : places) {
            const PlatePlace place{{position.x, std::min(position.y, highest)}, tried};
            if (staysInFrame(reels, plate.size, place) && !coversWinner(reels, plate.size, place))
                return place;
        }
    }
    return edge;
}

}  // namespace slots
