#pragma once

#include "Slots/App/View/Base/SlotsLineContainer.h"

namespace slots {

// Win lines of the machines with friend symbols. They only frame the symbols that win together, without a
// line through them.
class SlotsKittenLineContainer : public SlotsLineContainer {
  public:
    using SlotsLineContainer::SlotsLineContainer;
    // Returns the lower left corner of the column's symbol in screen coordinates.
    Point columnCorner(int column) const;

  protected:
    void addOneLine(int line) override;
};

}  // namespace slots
