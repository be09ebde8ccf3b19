#pragma once

#include "Slots/App/View/Base/SlotsLineContainer.h"

namespace slots {

// Friends that win together are framed, but no line runs through them.
class SlotsKittenLineContainer : public SlotsLineContainer {
  public:
    using SlotsLineContainer::SlotsLineContainer;
    // Lower left corner of what stands in the column, on the screen.
    Point columnCorner(int column) const;

  protected:
    void addOneLine(int line) override;
};

}  // namespace slots
