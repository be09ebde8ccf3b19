#pragma once

#include <map>
#include <vector>

#include "Common/Prelude.h"
#include "Slots/App/SlotsConfig.h"

namespace slots {

struct SpinResult;

// What the last result has given the pay lines, which count from 1, and which of them are drawn: those that
// are played, all that have won, or one of these.
class SlotsLineResults {
  public:
    explicit SlotsLineResults(int lineCount = 0) : lineCount_(lineCount) {}
    void setResult(const SpinResult& result);

    bool getLineIsWin(int line) const { return wins_.contains(line); }
    std::vector<int> winningLines() const;
    // Symbols in its winning run, 0 when there is none.
    int getLineElementCount(int line) const;
    bool isFiveKind() const;

    DrawLineType drawLineType() const {
        return drawingWinLine_ < 0 ? defaultDrawType_ : DrawLineType::kDrawOneWinLine;
    }
    // The winning line that is drawn alone, or -1.
    int drawingWinLine() const { return drawingWinLine_; }
    void drawBetLines() { drawAll(DrawLineType::kDrawBetLine); }
    void drawWinLines() { drawAll(DrawLineType::kDrawWinLine); }
    // On to the next winning line; -1 after the last, when all are drawn.
    int changeDrawingWinLine();

  private:
    void drawAll(DrawLineType type) {
        defaultDrawType_ = type;
        drawingWinLine_ = -1;
    }

    int lineCount_;
    std::map<int, int> wins_;                                    // the symbols in each winning line's run
    DrawLineType defaultDrawType_ = DrawLineType::kDrawBetLine;  // drawn while no line is drawn alone
    int drawingWinLine_ = -1;
};

}  // namespace slots
