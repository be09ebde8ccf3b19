#pragma once

#include "Slots/App/View/Base/SlotsLineContainer.h"

namespace slots {

// Win lines of the machines with friend symbols. Friend symbols that win are only framed, without a line
// through them.
class SlotsKittenLineContainer : public SlotsLineContainer {
  public:
    using SlotsLineContainer::SlotsLineContainer;
    // Returns the lower left corner of the column's symbol, in the coordinates of this layer.
    Point columnCorner(int column) const;

  protected:
    void addOneLine(int line) override;
};

}  // namespace slots
