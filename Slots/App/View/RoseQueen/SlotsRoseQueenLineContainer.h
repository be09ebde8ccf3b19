#pragma once

#include <cstdlib>

#include "Slots/App/Controller/SlotsMachineConfig.h"
#include "Slots/App/View/Base/SlotsLineContainer.h"
#include "Slots/App/View/RoseQueen/SlotsRoseQueenStateManager.h"

namespace slots {

// No line is drawn over the queen, and one frame holds all of her that is seen.
class SlotsRoseQueenLineContainer : public SlotsLineContainer {
  public:
    using SlotsLineContainer::SlotsLineContainer;
    void showAllElementRect() override {
        if (!roseQueenState().bAllWild) SlotsLineContainer::showAllElementRect();
    }

  protected:
    void addOneLine(int line) override {
        if (!roseQueenState().bAllWild) SlotsLineContainer::addOneLine(line);
    }
    Point getItemPosition(int line, int column) const override {
        const float below = queenRows(line, column, 1) * config().rowPitch();
        return SlotsLineContainer::getItemPosition(line, column) - Point{0, below};
    }
    Size getItemSize(int line, int column) const override {
        const float more = queenRows(line, column, 1) + queenRows(line, column, -1);
        const auto [width, height] = SlotsLineContainer::getItemSize(line, column);
        return {width, height + more * config().rowPitch()};
    }

  private:
    // How many rows she reaches beyond the line's cell, down (1) or up (-1).
    float queenRows(int line, int column, int way) const {
        const int wild = config().wildElementId;
        const int from = state().getLinePoints(line, column);
        int row = from;
        if (state().getSpinResult(column, row) != wild) return 0;
        while (row + way >= 1 && row + way <= config().tableRowCount &&
               state().getSpinResult(column, row + way) == wild)
            row += way;
        return static_cast<float>(std::abs(row - from));
    }
};

}  // namespace slots
