#pragma once

#include "Slots/App/View/Base/PushedWidget.h"

namespace slots {

// The page at the start of a free-spin series. Derived classes find their button and labels in its layout.
class SlotsBaseFreeSpinStartWidget : public PushedWidget {
  public:
    explicit SlotsBaseFreeSpinStartWidget(SlotsBaseGameView& view) : delegate(view) {}
    void onEnter() override;
    void onExit() override;

  protected:
    std::string getWidgetJsonName() const override;
    // Called when the player starts the free spins.
    virtual void closeWidget();
    // Closes the page after the server has refused the chosen free spins.
    void closeAfterRefusal();

    SlotsBaseGameView& delegate;
};

}  // namespace slots
