#pragma once

#include <vector>

#include "Slots/App/Controller/SlotsFlowBaseItem.h"
#include "Slots/App/View/Base/SlotsItemSprite.h"

namespace slots {

// The symbols of one column, sorted by row. The hidden ones are last.
struct ReelColumn {
    std::vector<Ref<SlotsItemSprite>> items;
    Point restPosition;  // position of row 1 while the reels stand
    float pitch = 0;     // distance between two rows
    int number = 1;
    bool isSortDesc = false;  // row 1 is the bottom one
};

// A reel step that moves one column. Symbols that leave the column on one side re-enter on the other, so a
// few symbols make an endless reel.
class SlotsColumnFlowItem : public SlotsReelFlowItem {
  public:
    void setColumnItems(ReelColumn column) { column_ = std::move(column); }
    int columnNumber() const { return column_.number; }

  protected:
    // Moves the symbols; positive distances move them up.
    void itemsMove(float distance);
    // Called when a symbol has re-entered the column: by = +1 on top, -1 at the bottom.
    virtual void onItemWrapped(SlotsItemSprite& /*item*/, int /*by*/) {}
    Point restPositionOf(std::size_t place) const;
    void moveToDefaultPosition();

    ReelColumn column_;
};

}  // namespace slots
