#pragma once

#include "Slots/App/View/Base/PushedWidget.h"

namespace slots {

// Base class of the pages at the start of a free-spin series.
class SlotsBaseFreeSpinStartWidget : public PushedWidget {
  public:
    explicit SlotsBaseFreeSpinStartWidget(SlotsBaseGameView& view) : delegate(view) {}
    void onEnter() override;
    void onExit() override;

  protected:
    std::string getWidgetJsonName() const override;
    // Closes the page and starts the free spins.
    virtual void closeWidget();
    // Closes the page after the request for the chosen free spins has failed.
    void closeAfterRefusal();

    SlotsBaseGameView& delegate;
};

}  // namespace slots
