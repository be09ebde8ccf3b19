#pragma once

#include <map>
#include <vector>

#include "Common/Prelude.h"
#include "Slots/App/SlotsConfig.h"

namespace slots {

struct SpinResult;

// Results of the pay lines, which are numbered from 1, and the selection of lines to draw: all lines that are
// played, all winning lines, or one winning line.
class SlotsLineResults {
  public:
    explicit SlotsLineResults(int lineCount = 0) : lineCount_(lineCount) {}
    void setResult(const SpinResult& result);

    bool getLineIsWin(int line) const { return wins_.contains(line); }
    std::vector<int> winningLines() const;
    // Returns the number of symbols in the line's winning run, or 0.
    int getLineElementCount(int line) const;
    bool isFiveKind() const;

    DrawLineType drawLineType() const {
        return drawingWinLine_ < 0 ? defaultDrawType_ : DrawLineType::kDrawOneWinLine;
    }
    // Returns the winning line that is drawn alone, or -1.
    int drawingWinLine() const { return drawingWinLine_; }
    void drawBetLines() { drawAll(DrawLineType::kDrawBetLine); }
    void drawWinLines() { drawAll(DrawLineType::kDrawWinLine); }
    // Selects the next winning line and returns it. After the last one, returns -1 and ends the selection.
    int changeDrawingWinLine();

  private:
    void drawAll(DrawLineType type) {
        defaultDrawType_ = type;
        drawingWinLine_ = -1;
    }

    int lineCount_;
    std::map<int, int> wins_;                                    // line number to length of its winning run
    DrawLineType defaultDrawType_ = DrawLineType::kDrawBetLine;  // used while no line is drawn alone
    int drawingWinLine_ = -1;
};

}  // namespace slots
