#pragma once

#include <map>

#include "Common/Prelude.h"
#include "Slots/App/View/Kitten/SlotsKittenConfig.h"

namespace slots {

// Three counters beside the reels, with a friend on each: the multiplier of the free spins, their number, and
// what the third friend pays in them. Stands on its lower left corner.
class SlotsKittenFreeSpinPanel : public Node {
  public:
    void init() override;

    // Before the friends fill them.
    void resetCount();
    // One friend more.
    void refreshPanel(SlotsKittenCounter type);
    // What the free spins that wait for who comes back have won.
    void setValueForFeatureRestore();
    // Where its number stands, on the screen.
    Point getLabelPosition(SlotsKittenCounter type) const;

  private:
    struct Counter {
        Ref<Node> dog;
        Ref<BitmapLabel> numLabel;
        int friends = 0;
    };
    void show(SlotsKittenCounter type, int value);
    void resetScatterPanel(int count);

    std::map<SlotsKittenCounter, Counter> panelList_;
    Ref<Node> payTitle_, noPayPicture_;  // food: instead of a pay of 0
};

}  // namespace slots
