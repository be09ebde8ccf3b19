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

    // Before the friends fill them. Won within free spins, the new ones take nothing from what is there.
    void resetCount(bool isWithinFreeSpins);
    // One friend more.
    void refreshPanel(SlotsKittenCounter type);
    // What the free spins that are played on have won before.
    void setValueForFeatureRestore();
    // Where its number stands, on the screen.
    Point getLabelPosition(SlotsKittenCounter type) const;

  private:
    struct Counter {
        Ref<Node> dog;
        Ref<BitmapLabel> numLabel;
        int friends = 0;
        int before = 0;  // the counter doesn't fall below it
        int shown = 0;
    };
    void show(SlotsKittenCounter type, int value);

    std::map<SlotsKittenCounter, Counter> panelList_;
    Ref<Node> payTitle_, food_;  // food: instead of a pay of 0
};

}  // namespace slots
