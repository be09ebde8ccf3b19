#pragma once

#include "Slots/App/View/Base/SlotsLineContainer.h"
#include "Slots/App/View/RoseQueen/SlotsRoseQueenStateManager.h"

namespace slots {

// Win lines that are hidden while the queen is shown, who appears when all cells are wild.
class SlotsRoseQueenLineContainer : public SlotsLineContainer {
  public:
    using SlotsLineContainer::SlotsLineContainer;
    void showAllElementRect() override {
        if (!roseQueenState().isAllWild()) SlotsLineContainer::showAllElementRect();
    }

  protected:
    void addOneLine(int line) override {
        if (!roseQueenState().isAllWild()) SlotsLineContainer::addOneLine(line);
    }
};

}  // namespace slots
