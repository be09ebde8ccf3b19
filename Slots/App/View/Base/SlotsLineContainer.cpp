/*
 * Rebuilds the visible pay lines from the latest results on every update while they are shown, and
 * paints them over the reels. update() moves the pulse on, refills linesList and asks for frames
 * around one line's symbols; draw() then only paints that list. The spark frames are nodes that
 * live on between updates, so they are rebuilt only when the line changes. While showAllRect_ is
 * set, the frames of all winning lines stand instead and update() leaves them alone. Points and
 * frames are worked out from the lower-left corner of the reels, and basePosition is added last.
 */
#include "Slots/App/View/Base/SlotsLineContainer.h"

#include <algorithm>
#include <cmath>

#include "Common/GameLog.h"
#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsMachineConfig.h"
#include "Slots/App/Controller/StateManager/SlotsBaseStateManager.h"
#include "Slots/App/View/Base/SlotsBaseGameView.h"
#include "Slots/App/View/Base/SlotsSpinItemsWidget.h"
#include "Slots/App/View/Effect/SlotsRectParticleEffect.h"

namespace slots {
namespace {

constexpr float LINE_WIDTH = 4;
constexpr double TWINKLE_TIME = 0.5;
constexpr double TWINKLE_SPEED = 2;
constexpr float FRAME_MARGIN = 5;  // between a cell's edge and its frame
constexpr SlotsRectParticleEffect::Spark SYMBOL_SPARK{"Common/Particle/slotWin.plist", 300};
constexpr SlotsRectParticleEffect::Spark COLUMN_SPARK{"Common/Particle/slotScatter.plist", 500};

// Detaches each node before the list lets go of it; emptying the list alone would drop no more
// than this reference.
void removeAll(std::vector<Ref<Node>>& list) {
    for (const auto& node : list) node->remove();
    list.clear();
}

}  // namespace

SlotsLineContainer::SlotsLineContainer(SlotsBaseGameView& gameView) : delegate(gameView) {}

void SlotsLineContainer::init() {
    printAppStateFunctionCallLog("SlotsLineContainer->ctor()");
    loadUI();
    scheduleUpdate();
}

const SlotsMachineConfig& SlotsLineContainer::config() const {
    return *state().getMachineConfig();
}

void SlotsLineContainer::loadUI() {
    setSize(screenSize());
    setAnchor(0.5F, 0.5F);
    setPosition(screenSize().center());
    basePosition = screenSize().center() + config().lineLayerPosition;
}

// ---- lines -----------------------------------------------------------------------------------------------

void SlotsLineContainer::showLine() {
    isShow_ = true;
    isTwinkle_ = false;
}

void SlotsLineContainer::showTwinkleLine() {
    isShow_ = true;
    isTwinkle_ = true;
    // Starts the pulse at full brightness: 0.5 + 0.5 = 1.
    timeForTwinkle_ = TWINKLE_TIME;
}

void SlotsLineContainer::hideLine() {
    isShow_ = false;
    // Sparks around columns are not touched here; clearColumnRect() removes those.
    clearLines();
    clearAllElementRect();
    delegate.workflow.removeFlowsByName(SlotsStep::ShowWinLines);
}

void SlotsLineContainer::update(double dt) {
    if (!isShow_) return;
    timeForTwinkle_ -= TWINKLE_SPEED * dt;
    // The timer falls from 0.5 to -0.5 at 2 per second, so one pulse takes half a second.
    if (timeForTwinkle_ < -TWINKLE_TIME) timeForTwinkle_ = TWINKLE_TIME;
    updateLines();
    if (!showAllRect_) drawElementRect(state().lineResults.drawingWinLine());
}

void SlotsLineContainer::updateLines() {
    clearLines();
    const SlotsLineResults& results = state().lineResults;
    // A line of 0 also ends here, but addOneLine() turns it down, so nothing is drawn.
    if (results.drawingWinLine() >= 0) return addOneLine(results.drawingWinLine());
    const bool showsBetLines = results.drawLineType() == DrawLineType::kDrawBetLine;
    for (int line = 1; line <= state().getLineCount(); ++line) {
        if (showsBetLines || results.getLineIsWin(line)) addOneLine(line);
    }
}

void SlotsLineContainer::addOneLine(int line) {
    const auto& lines = config().betLineConfig;
    if (line < 1 || line > static_cast<int>(lines.size())) return;
    linesList.push_back({nth(lines, line).color, pointsOf(nth(lines, line))});
}

std::vector<Point> SlotsLineContainer::pointsOf(const BetLine& line) const {
    std::vector<Point> points;
    const int columns = std::min(config().tableColumnCount, static_cast<int>(line.pos.size()));
    for (int column = 1; column <= columns; ++column) {
        // The configured rows count from 0, those of getPointByConfig() from 1.
        points.push_back(getPointByConfig(nth(line.pos, column) + 1, column));
    }
    if (points.empty()) return points;
    const Point last = points.back();
    // Carries the line on from the middle of the last cell to its edge; the insertion below lets
    // it start at the left edge of the reels.
    points.push_back({last.x + config().elementWidth / 2, last.y});
    points.insert(points.begin(), {0, points.front().y});
    return points;
}

// Rows count from the top while y grows upwards, hence the flip: with 3 rows, the middle of row 1
// lies 2.5 pitches up and that of row 3 half a pitch.
Point SlotsLineContainer::getPointByConfig(int row, int column) const {
    return {(static_cast<float>(column) - 0.5F) * config().columnPitch(),
            (static_cast<float>(config().tableRowCount + 1 - row) - 0.5F) * config().rowPitch()};
}

void SlotsLineContainer::draw(Canvas& canvas) {
    if (isShow_) drawAllLines(canvas);
}

void SlotsLineContainer::drawAllLines(Canvas& canvas) {
    // The timer stays between -0.5 and 0.5, so the factor runs from 1 down to 0.5 and back: a
    // colour part of 200 falls to 100. A factor above 1 could overflow the 8 bits of a part.
    const double brightness = isTwinkle_ ? std::abs(timeForTwinkle_) + 0.5 : 1;
    const auto dimmed = [brightness](std::uint8_t part) {
        return static_cast<std::uint8_t>(part * brightness);
    };
    for (const DrawnLine& line : linesList) {
        std::vector<Point> points = line.points;
        for (Point& point : points) point = point + basePosition;
        const Color color = line.color;
        canvas.drawLine(points, LINE_WIDTH, {dimmed(color.r), dimmed(color.g), dimmed(color.b)});
    }
}

// ---- frames around symbols -------------------------------------------------------------------------------

void SlotsLineContainer::drawElementRect(int line) {
    // update() asks on every tick; without this check the sparks would be made anew and start over
    // each time.
    if (line == drawingRectLineIndex_) return;
    clearElementRect();
    drawingRectLineIndex_ = line;
    if (line < 0) return;
    for (const Rect& frame : winFrames(line)) {
        addAroundElementEffectByPos({frame.x, frame.y}, {frame.width, frame.height});
    }
}

std::vector<Rect> SlotsLineContainer::winFrames(int line) const {
    std::vector<Rect> frames;
    const int count = std::min(state().lineResults.getLineElementCount(line), config().tableColumnCount);
    for (int column = 1; column <= count; ++column) {
        const Point corner = getItemPosition(line, column);
        const Size size = getItemSize(line, column);
        frames.push_back({corner.x, corner.y, size.width, size.height});
    }
    return frames;
}

Point SlotsLineContainer::cellCorner(int rowFromBottom, int column) const {
    return {static_cast<float>(column - 1) * config().columnPitch() + FRAME_MARGIN,
            static_cast<float>(rowFromBottom - 1) * config().rowPitch() + FRAME_MARGIN};
}

Point SlotsLineContainer::getItemPosition(int line, int column) const {
    const int row = state().getLinePoints(line, column);
    // A tall symbol reaches into the cells below, so its corner sinks by as much as getItemSize()
    // adds to the height: 3 cells at a pitch of 100 give 200, and the top edge stays where it is.
    return cellCorner(config().tableRowCount + 1 - row, column) - Point{0, heightBelowCell(line, column)};
}

Size SlotsLineContainer::getItemSize(int line, int column) const {
    return {config().elementWidth - 2 * FRAME_MARGIN,
            config().elementHeight - 2 * FRAME_MARGIN + heightBelowCell(line, column)};
}

float SlotsLineContainer::heightBelowCell(int line, int column) const {
    const auto symbol = delegate.spinItemsView->item({column, state().getLinePoints(line, column)});
    // A place without a symbol counts as one cell, which adds no height.
    const int cells = symbol ? config().shapeOf(symbol->itemId).cells : 1;
    return static_cast<float>(cells - 1) * config().rowPitch();
}

void SlotsLineContainer::addAroundElementEffectByPos(Point corner, Size size) {
    const Point from = basePosition + corner;
    elementRectList_.push_back(SlotsRectParticleEffect::addFrameParticle(
        *this, {from.x, from.y, size.width, size.height}, SYMBOL_SPARK));
}

void SlotsLineContainer::showAllElementRect() {
    if (showAllRect_) return;
    clearElementRect();
    showAllRect_ = true;
    // Lets the next single line count as a change in drawElementRect().
    drawingRectLineIndex_ = -1;
    std::vector<Rect> framed;  // lines can share symbols
    for (const int line : state().lineResults.winningLines()) {
        for (const Rect& frame : winFrames(line)) {
            // Exact comparison is enough, since the same symbol yields the same numbers on
            // whichever line it lies.
            if (std::ranges::find(framed, frame) != framed.end()) continue;
            framed.push_back(frame);
            addAroundElementEffectByPos({frame.x, frame.y}, {frame.width, frame.height});
        }
    }
}

void SlotsLineContainer::clearAllElementRect() {
    showAllRect_ = false;
    clearElementRect();
}

void SlotsLineContainer::clearElementRect() {
    removeAll(elementRectList_);
}

// ---- frame around a column -------------------------------------------------------------------------------

void SlotsLineContainer::addAroundColumnEffect(int column) {
    // One frame spans all rows: with 3 rows at a pitch of 100 it is 300 - 10 = 290 high.
    const Point from = basePosition + cellCorner(1, column) - Point{0, config().elementVerticalMargin};
    const Point to =
        from + Point{config().elementWidth - 2 * FRAME_MARGIN,
                     config().rowPitch() * static_cast<float>(config().tableRowCount) - 2 * FRAME_MARGIN};
    // Adds two pairs of sparks around the column: one runs clockwise, the other anticlockwise.
    for (const auto& corners : {std::vector<Point>{from, {from.x, to.y}, to, {to.x, from.y}},
                                std::vector<Point>{{from.x, to.y}, from, {to.x, from.y}, to}})
        columnRectList_.push_back(SlotsRectParticleEffect::addSparks(*this, corners, COLUMN_SPARK));
}

void SlotsLineContainer::clearColumnRect() {
    removeAll(columnRectList_);
}

}  // namespace slots
