#include "Slots/App/View/Base/SlotsLineContainer.h"

#include <algorithm>
#include <cmath>

#include "Common/GameLog.h"
#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsMachineConfig.h"
#include "Slots/App/Controller/StateManager/SlotsBaseStateManager.h"
#include "Slots/App/View/Base/SlotsBaseGameView.h"
#include "Slots/App/View/Base/SlotsSpinItemsWidget.h"
#include "Slots/App/View/Effect/GlowingLine.h"
#include "Slots/App/View/Effect/SlotsRectParticleEffect.h"

namespace slots {
namespace {

constexpr Color PLAIN_LINE{0xF6, 0xF0, 0x63};  // of a way without a line
constexpr std::uint8_t REST_OPACITY = 102;     // of a line after its last winning symbol
constexpr std::size_t FEW_LINES = 3;           // the rests of more would be a web
constexpr double TWINKLE_TIME = 0.5;
constexpr double TWINKLE_STEP = 1.0 / 30;
constexpr float FRAME_MARGIN = 5;  // a frame lies inside its cell
constexpr int SPARK_Z = 10;
constexpr float SYMBOL_SPARK_SPEED = 300;
constexpr float COLUMN_SPARK_SPEED = 500;
constexpr Color SUSPENSE_COLOR{255, 170, 40};
constexpr double SUSPENSE_BEAT = 14;  // radians a second

void removeAll(std::vector<Ref<Node>>& list) {
    for (const auto& node : list) node->remove();
    list.clear();
}

}  // namespace

SlotsLineContainer::SlotsLineContainer(SlotsBaseGameView& gameView) : delegate(gameView) {}

void SlotsLineContainer::init() {
    printAppStateFunctionCallLog("SlotsLineContainer->ctor()");
    loadUI();
}

const SlotsMachineConfig& SlotsLineContainer::config() const {
    return *state().machine();
}

void SlotsLineContainer::loadUI() {
    setSize(screenSize());
    setAnchor(0.5F, 0.5F);
    setPosition(screenSize().center());
    basePosition = screenSize().center() + config().lineLayerPosition;
}

// ---- lines -----------------------------------------------------------------------------------------------

void SlotsLineContainer::showLine() {
    clearLines();
    isShow_ = true;
    isTwinkle_ = false;
}

void SlotsLineContainer::showTwinkleLine() {
    isShow_ = true;
    isTwinkle_ = true;
    timeForTwinkle_ = TWINKLE_TIME;
}

void SlotsLineContainer::hideLine() {
    isShow_ = false;
    clearLines();
}

void SlotsLineContainer::tick(double dt) {
    time_ += dt;
    delegate.spinItemsView->forVisibleItems(
        [this](SlotsItemSprite& symbol, Cell) { symbol.offerFront(isShow_ && visible()); });
    if (!isShow_) {
        clearAllElementRect();
        return;
    }
    if (isTwinkle_ && !twinkle()) return;
    updateLines();
    if (!showAllRect_) drawElementRect(state().lineResults.drawingWinLine());
}

bool SlotsLineContainer::twinkle() {
    timeForTwinkle_ -= TWINKLE_STEP;
    if (timeForTwinkle_ < -TWINKLE_TIME) timeForTwinkle_ = TWINKLE_TIME;
    return timeForTwinkle_ >= 0;
}

void SlotsLineContainer::updateLines() {
    const DrawLineType mode = state().lineResults.drawLineType();
    if (mode == DrawLineType::kDrawOneWinLine) {
        clearLines();
        addOneLine(state().lineResults.drawingWinLine());
        drewOneLine_ = true;
        return;
    }
    const bool isWinOnly = mode == DrawLineType::kDrawWinLine;
    if (isWinOnly && std::exchange(drewOneLine_, false)) clearLines();
    if (!linesList.empty()) return;
    for (int line = 1; line <= state().getLineCount(); ++line) {
        if (!isWinOnly || state().lineResults.getLineIsWin(line)) addOneLine(line);
    }
}

// A way that the machine draws no line for still frames its winning symbols.
void SlotsLineContainer::addOneLine(int line) {
    DrawnLine drawn{PLAIN_LINE, {}, {}, {}};
    if (state().lineResults.drawLineType() != DrawLineType::kDrawBetLine) drawn.wins = winFrames(line);
    const auto& lines = config().betLineConfig;
    if (line >= 1 && line <= static_cast<int>(lines.size())) {
        const BetLine& known = nth(lines, line);
        drawn.color = known.color;
        drawn.points = pointsOf(known);
        const std::size_t lastWin = drawn.wins.size();  // the first point lies before the first column
        if (lastWin > 0 && lastWin < drawn.points.size()) {
            const auto end = drawn.points.begin() + static_cast<std::ptrdiff_t>(lastWin);
            drawn.rest.assign(end, drawn.points.end());
            drawn.points.erase(end + 1, drawn.points.end());
        }
    }
    if (!drawn.points.empty() || !drawn.wins.empty()) linesList.push_back(std::move(drawn));
}

std::vector<Point> SlotsLineContainer::pointsOf(const BetLine& line) const {
    std::vector<Point> points;
    const int columns = std::min(config().tableColumnCount, static_cast<int>(line.pos.size()));
    for (int column = 1; column <= columns; ++column) {
        points.push_back(getPointByConfig(nth(line.pos, column) + 1, column));
    }
    if (points.empty()) return points;
    const Point last = points.back();
    points.push_back({last.x + config().elementWidth / 2, last.y});
    points.insert(points.begin(), {0, points.front().y});
    return points;
}

Point SlotsLineContainer::getPointByConfig(int row, int column) const {
    return {(static_cast<float>(column) - 0.5F) * config().columnPitch(),
            (static_cast<float>(config().tableRowCount + 1 - row) - 0.5F) * config().rowPitch()};
}

void SlotsLineContainer::draw(Canvas& canvas) {
    if (isShow_) drawAllLines(canvas);
    const auto beat = static_cast<float>(0.75 + 0.25 * std::sin(time_ * SUSPENSE_BEAT));
    for (const Rect& frame : columnFrames_) {
        GlowingLine::drawFrame(canvas, frame, SUSPENSE_COLOR, beat);
    }
    delegate.spinItemsView->forVisibleItems(
        [&canvas](SlotsItemSprite& symbol, Cell) { symbol.drawInFront(canvas); });
}

void SlotsLineContainer::drawAllLines(Canvas& canvas) {
    const auto brightness = static_cast<float>(isTwinkle_ ? std::abs(timeForTwinkle_) + 0.5 : 1);
    std::vector<Rect> frames;
    std::vector<Color> colors;
    for (const DrawnLine& line : linesList) {
        for (Rect frame : line.wins) {
            frame.x += basePosition.x;
            frame.y += basePosition.y;
            if (std::ranges::find(frames, frame) != frames.end()) continue;  // on several lines
            frames.push_back(frame);
            colors.push_back(line.color);
        }
    }
    const auto drawCourse = [&](std::vector<Point> points, Color color) {
        for (Point& point : points) point = point + basePosition;
        for (const auto& piece : GlowingLine::behind(points, frames)) {
            GlowingLine::draw(canvas, piece, color, brightness);
        }
    };
    const std::uint8_t restOpacity = linesList.size() > FEW_LINES ? REST_OPACITY / 3 : REST_OPACITY;
    for (const DrawnLine& line : linesList) {
        drawCourse(line.rest, {line.color.r, line.color.g, line.color.b, restOpacity});
    }
    for (const DrawnLine& line : linesList) drawCourse(line.points, line.color);
    for (std::size_t i = 0; i < frames.size(); ++i) {
        GlowingLine::drawFrame(canvas, frames[i], colors[i], (1 + brightness) / 2);
    }
}

// ---- frames around symbols -------------------------------------------------------------------------------

void SlotsLineContainer::drawElementRect(int line) {
    if (state().lineResults.drawLineType() != DrawLineType::kDrawOneWinLine) line = -1;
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
    return cellCorner(config().tableRowCount + 1 - rowOfSymbol(line, column), column) -
           Point{0, rowsBelow(line, column) * config().rowPitch()};
}

Size SlotsLineContainer::getItemSize(int line, int column) const {
    return {config().elementWidth - 2 * FRAME_MARGIN,
            config().elementHeight - 2 * FRAME_MARGIN + rowsBelow(line, column) * config().rowPitch()};
}

int SlotsLineContainer::rowOfSymbol(int line, int column) const {
    int row = state().getLinePoints(line, column);
    while (row > 1 && state().getSpinResult(column, row) == SLOTS_MAGIC_ITEM) --row;
    return row;
}

// A tall symbol may hang out of the reels; its frame doesn't.
float SlotsLineContainer::rowsBelow(int line, int column) const {
    const int row = rowOfSymbol(line, column);
    const int cells = config().shapeOf(state().getSpinResult(column, row)).cells;
    return static_cast<float>(std::min(cells - 1, config().tableRowCount - row));
}

void SlotsLineContainer::addAroundElementEffectByPos(Point corner, Size size) {
    const Point from = basePosition + corner;
    const Point to = from + Point{size.width, size.height};
    addSparks(elementRectList_, "Common/Particle/slotWin.plist", {from, {to.x, from.y}, to, {from.x, to.y}},
              SYMBOL_SPARK_SPEED);
}

void SlotsLineContainer::showAllElementRect() {
    if (showAllRect_) return;
    clearElementRect();
    showAllRect_ = true;
    std::vector<Rect> framed;  // a symbol on several lines gets one frame
    for (const int line : state().lineResults.winningLines()) {
        for (const Rect& frame : winFrames(line)) {
            if (std::ranges::find(framed, frame) != framed.end()) continue;
            framed.push_back(frame);
            addAroundElementEffectByPos({frame.x, frame.y}, {frame.width, frame.height});
        }
    }
}

void SlotsLineContainer::clearAllElementRect() {
    showAllRect_ = false;
    drawingRectLineIndex_ = -1;
    clearElementRect();
}

void SlotsLineContainer::clearElementRect() {
    removeAll(elementRectList_);
}

// ---- frame around a column -------------------------------------------------------------------------------

void SlotsLineContainer::addAroundColulmnEffect(int column) {
    const Point from = basePosition + cellCorner(1, column) - Point{0, config().elementVerticalMargin};
    const Point to =
        from + Point{config().elementWidth - 2 * FRAME_MARGIN,
                     config().rowPitch() * static_cast<float>(config().tableRowCount) - 2 * FRAME_MARGIN};
    columnFrames_.push_back({from.x, from.y, to.x - from.x, to.y - from.y});
    // One pair runs with the clock, the other against it.
    const char* particle = "Common/Particle/slotScatter.plist";
    addSparks(columnRectList_, particle, {from, {from.x, to.y}, to, {to.x, from.y}}, COLUMN_SPARK_SPEED);
    addSparks(columnRectList_, particle, {{from.x, to.y}, from, {to.x, from.y}, to}, COLUMN_SPARK_SPEED);
}

void SlotsLineContainer::clearColumnRect() {
    removeAll(columnRectList_);
    columnFrames_.clear();
}

void SlotsLineContainer::addSparks(std::vector<Ref<Node>>& list, const char* particle,
                                   const std::vector<Point>& corners, float speed) {
    for (const int start : {1, 3}) {
        const auto spark = add(SlotsRectParticleEffect::createAroundEffectParticle(particle), SPARK_Z);
        spark->setPosition(nth(corners, start));
        spark->run(SlotsRectParticleEffect::getAroundForeverAction(corners, start, speed));
        list.push_back(spark);
    }
}

}  // namespace slots
