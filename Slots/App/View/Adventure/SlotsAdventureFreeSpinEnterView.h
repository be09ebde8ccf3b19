#pragma once

#include "Slots/App/View/Base/PushedWidget.h"

namespace slots {

// Page with the duel of the dragons after free spins have been won. The winner accompanies the free spins.
class SlotsAdventureFreeSpinEnterView : public PushedWidget {
  public:
    SlotsAdventureFreeSpinEnterView() { ignoresBackKey = true; }

  protected:
    std::string getWidgetJsonName() const override;
    void loadUI() override;

    // ---- hooks of skins ----
    virtual void showDuel(Node& red, Node& blue, Node& light);
    virtual double duelSeconds() const { return 2.9; }  // until the page begins to close
};

}  // namespace slots
