#pragma once

#include "Slots/App/View/Panda/SlotsFlyingLettersWidget.h"

namespace slots {

// Reels of the playroom: letters tumble in from the edges like wooden blocks. The toys, which are the
// symbols, wobble and fly off during the celebration.
class SlotsAndyroomSpinItemsWidget : public SlotsFlyingLettersWidget {
  public:
    using SlotsFlyingLettersWidget::SlotsFlyingLettersWidget;
    void ElementShaking();
    // Lets the symbols fly off the screen. The cells stay empty until resetAllItems().
    void ElementFalling();

  protected:
    Flight startFlight(Node& letter, int column, Point target) override;
};

}  // namespace slots
