#pragma once

#include <vector>

#include "Common/Prelude.h"
#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsMachineConfig.h"

namespace slots {

class SlotsBaseGameView;
class SlotsMachineConfig;
struct BetLine;

// The layer over the reels that draws pay lines, and moves sparks around winning symbols and columns.
class SlotsLineContainer : public Node {
  public:
    explicit SlotsLineContainer(SlotsBaseGameView& gameView);
    void init() override;

    void update(double dt) override;

    void showLine();
    // Lets the lines pulse between full and half brightness.
    void showTwinkleLine();
    // Removes the lines, their frames and shadow, and the step that shows the lines one after another.
    void hideLine();
    void clearLines() { linesList.clear(); }

    // Draws a frame around every winning symbol of the result.
    virtual void showAllElementRect();
    void clearAllElementRect();
    void addAroundColumnEffect(int column);
    void clearColumnRect();

    void draw(Canvas& canvas) override;

    Point basePosition;  // lower-left corner of the reels; origin for the points of the lines

  protected:
    struct DrawnLine {
        Color color;
        std::vector<Point> points;  // from basePosition
    };

    virtual void addOneLine(int line);
    void drawAllLines(Canvas& canvas);
    // Return the lower-left corner and the size of the frame around a line's symbol, from basePosition.
    virtual Point getItemPosition(int line, int column) const;
    virtual Size getItemSize(int line, int column) const;
    // Returns the frames of a winning line's symbols.
    std::vector<Rect> winFrames(int line) const;
    Point getPointByConfig(int row, int column) const;
    void addAroundElementEffectByPos(Point corner, Size size);
    const SlotsMachineConfig& config() const;

    SlotsBaseGameView& delegate;  // the layer's parent
    std::vector<DrawnLine> linesList;

  private:
    void loadUI();
    std::vector<Point> pointsOf(const BetLine& line) const;
    void updateLines();
    void drawElementRect(int line);
    void clearElementRect();
    Point cellCorner(int rowFromBottom, int column) const;
    // Returns how far the line's symbol extends below its own cell.
    float heightBelowCell(int line, int column) const;

    std::vector<Ref<Node>> elementRectList_;
    std::vector<Ref<Node>> columnRectList_;
    int drawingRectLineIndex_ = -1;
    bool isShow_ = false;
    bool isTwinkle_ = false;
    double timeForTwinkle_ = 0;
    bool showAllRect_ = false;
};

}  // namespace slots
