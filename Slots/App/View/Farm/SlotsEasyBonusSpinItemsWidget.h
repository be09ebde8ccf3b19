#pragma once

#include "Slots/App/View/Base/SlotsSpinItemsWidget.h"

namespace slots {

// Scatters lie on the three middle reels: with two of them there, the fourth reel turns nervously.
class SlotsEasyBonusSpinItemsWidget : public SlotsSpinItemsWidget {
  public:
    using SlotsSpinItemsWidget::SlotsSpinItemsWidget;

  protected:
    void checkNervousSpin(int column) override;
    void playLineSound(const std::vector<Cell>& line) override;
    // The symbols up to this one speak when a line begins with them.
    virtual int lastSymbolWithSound() const { return -1; }
};

}  // namespace slots
