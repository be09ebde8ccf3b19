#pragma once

#include "Slots/App/View/Panda/SlotsFlyingLettersWidget.h"

namespace slots {

// Reels to which letters are thrown from the sides in a high arc.
class SlotsBBQSpinItemsWidget : public SlotsFlyingLettersWidget {
  public:
    using SlotsFlyingLettersWidget::SlotsFlyingLettersWidget;

  protected:
    Flight startFlight(Node& letter, int column, Point target) override;
};

}  // namespace slots
