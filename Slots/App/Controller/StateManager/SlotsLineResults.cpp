/*
 * Turns a spin result into a sorted map of winning lines, and walks through that map to draw them
 * one at a time.
 */
#include "Slots/App/Controller/StateManager/SlotsLineResults.h"

#include <algorithm>

#include "Common/Messages.h"

namespace slots {

void SlotsLineResults::setResult(const SpinResult& result) {
    wins_.clear();
    for (const LineWin& award : result.awardList) wins_[award.lineNum] = award.winNum;
    wins_.try_emplace(result.jackpotLine, 0);
    std::erase_if(wins_, [this](const auto& win) { return win.first < 1 || win.first > lineCount_; });
}

std::vector<int> SlotsLineResults::winningLines() const {
    std::vector<int> lines;
    for (const auto& [line, symbols] : wins_) lines.push_back(line);
    return lines;
}

int SlotsLineResults::getLineElementCount(int line) const {
    const auto win = wins_.find(line);
    return win == wins_.end() ? 0 : win->second;
}

bool SlotsLineResults::isFiveKind() const {
    return std::ranges::any_of(wins_, [](const auto& win) { return win.second == 5; });
}

int SlotsLineResults::changeDrawingWinLine() {
    const auto next = wins_.upper_bound(drawingWinLine_);
    drawingWinLine_ = next == wins_.end() ? -1 : next->first;
    return drawingWinLine_;
}

}  // namespace slots
