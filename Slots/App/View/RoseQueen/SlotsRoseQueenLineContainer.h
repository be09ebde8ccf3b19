#pragma once

#include "Slots/App/View/Base/SlotsLineContainer.h"
#include "Slots/App/View/RoseQueen/SlotsRoseQueenStateManager.h"

namespace slots {

// Win lines that are hidden when all cells are wild, as the queen appears then.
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
