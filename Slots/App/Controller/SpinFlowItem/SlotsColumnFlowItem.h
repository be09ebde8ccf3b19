#pragma once

#include <vector>

#include "Slots/App/Controller/SlotsFlowBaseItem.h"
#include "Slots/App/View/Base/SlotsItemSprite.h"

namespace slots {

// The symbols of one column, the one of row 1 first, hidden ones last.
struct ReelColumn {
    std::vector<Ref<SlotsItemSprite>> items;
    Point restPosition;  // of row 1
    float pitch = 0;     // from row to row
    int number = 1;
    bool isSortDesc = false;  // row 1 is the bottom one
};

// A reel step that moves one column. Symbols that leave the band of the column on one side come back on
// the other, so that a handful of them makes an endless reel.
class SlotsColumnFlowItem : public SlotsReelFlowItem {
  public:
    void setColumnItems(ReelColumn column) { column_ = std::move(column); }
    int columnNumber() const { return column_.number; }

  protected:
    // Positive distances go up.
    void itemsMove(float distance);
    // A symbol has gone round; by = +1 when it came back on top, -1 at the bottom.
    virtual void onItemWrapped(SlotsItemSprite& /*item*/, int /*by*/) {}
    Point restPositionOf(std::size_t place) const;
    void moveToDefaultPostion();

    ReelColumn column_;
};

}  // namespace slots
