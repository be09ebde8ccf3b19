#pragma once

#include "Slots/App/View/Base/PushedWidget.h"

namespace slots {

// The dragons clash: free spins have been won, and one of them will play them.
class SlotsAdventureFreeSpinEnterView : public PushedWidget {
  public:
    SlotsAdventureFreeSpinEnterView() { ignoresBackKey = true; }

  protected:
    std::string getWidgetJsonName() const override;
    void loadUI() override;

    // ---- hooks of skins ----
    virtual void showDuel(Node& red, Node& blue, Node& light);
    virtual double duelSeconds() const { return 2.9; }  // until the page begins to go
};

}  // namespace slots
