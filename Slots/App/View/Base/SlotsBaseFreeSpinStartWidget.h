#pragma once

#include "Slots/App/View/Base/PushedWidget.h"

namespace slots {

/// The page that opens a series of free spins. Skins find their button and labels in its layout.
class SlotsBaseFreeSpinStartWidget : public PushedWidget {
  public:
    explicit SlotsBaseFreeSpinStartWidget(SlotsBaseGameView& view) : delegate(view) {}

  protected:
    std::string getWidgetJsonName() const override;
    /// The player starts the series.
    void closeWidget();
    /// For pages that listen to the back key: it is heard, and the page stays.
    void swallowBackKey();

    SlotsBaseGameView& delegate;
};

}  // namespace slots
