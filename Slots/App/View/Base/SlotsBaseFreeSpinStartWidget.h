#pragma once

#include "Slots/App/View/Base/PushedWidget.h"

namespace slots {

// The page that opens a series of free spins. Skins find their button and labels in its layout.
class SlotsBaseFreeSpinStartWidget : public PushedWidget {
  public:
    explicit SlotsBaseFreeSpinStartWidget(SlotsBaseGameView& view) : delegate(view) {}
    void onEnter() override;
    void onExit() override;

  protected:
    std::string getWidgetJsonName() const override;
    // The player starts the series.
    virtual void closeWidget();
    // The server refuses the series that he has chosen.
    void closeAfterRefusal();

    SlotsBaseGameView& delegate;
};

}  // namespace slots
