#pragma once

#include <map>

#include "Common/Prelude.h"
#include "Slots/App/View/Kitten/SlotsKittenConfig.h"

namespace slots {

// Panel beside the reels with three counters, one for each kind of friend symbol: the multiplier of the free
// spins, their number, and what each symbol of the third kind pays in them. Its origin is the lower left
// corner.
class SlotsKittenFreeSpinPanel : public Node {
  public:
    void init() override;

    // Resets the counters. Called before friend symbols fill them.
    void resetCount();
    // Adds a friend symbol to its counter.
    void refreshPanel(SlotsKittenCounter type);
    // Shows the values of pending free spins at once.
    void setValueForFeatureRestore();
    // Returns the position of a counter's number in screen coordinates.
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
    Ref<Node> payTitle_, noPayPicture_;  // a picture of food replaces a pay of 0
};

}  // namespace slots
