#pragma once

#include "Slots/App/View/Panda/SlotsFlyingLettersWidget.h"

namespace slots {

// Letters tumble in from anywhere, like the wooden blocks that they are; the toys wobble and leave when the
// room shakes.
class SlotsAndyroomSpinItemsWidget : public SlotsFlyingLettersWidget {
  public:
    using SlotsFlyingLettersWidget::SlotsFlyingLettersWidget;
    void ElementShaking();
    // They fly off the screen; the cells stay empty until resetAllItems().
    void ElementFalling();

  protected:
    Flight startFlight(Node& letter, int column, Point target) override;
};

}  // namespace slots
