#pragma once

#include <string>

#include "Slots/App/Controller/SlotsFlowBaseItem.h"

namespace slots {

// Counts the day's spins of a player who does not pay, and offers a rewarded video at most twice a day.
class SlotsFlowShowVideoBonusTips : public SlotsResultFlowItem {
  public:
    SlotsFlowShowVideoBonusTips();
    void update(double dt) override;

  private:
    // One offer: from which spin of the day to which, once a day.
    struct Offer;
    void offerVideo();
    void showOffer(const Offer& offer);

    bool isShowing_ = false;
    bool delayRemove_ = false;  // the player watches: the step ends a little later
};

}  // namespace slots
