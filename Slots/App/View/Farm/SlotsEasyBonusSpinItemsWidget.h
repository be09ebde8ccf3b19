#pragma once

#include "Slots/App/View/Base/SlotsSpinItemsWidget.h"

namespace slots {

// Reels of the basic machine type. Scatters occur on the three middle reels. Outside free spins, the fourth
// reel builds up suspense after two scatters.
class SlotsEasyBonusSpinItemsWidget : public SlotsSpinItemsWidget {
  public:
    using SlotsSpinItemsWidget::SlotsSpinItemsWidget;

  protected:
    void checkNervousSpin(int column) override;
    void playLineSound(const std::vector<Cell>& line) override;
    // Returns the last symbol that has its own sound, played when a line begins with it. -1 for none.
    virtual int lastSymbolWithSound() const { return -1; }
};

}  // namespace slots
