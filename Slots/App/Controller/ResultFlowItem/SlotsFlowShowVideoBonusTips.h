#pragma once

#include <string>

#include "Slots/App/Controller/SlotsFlowBaseItem.h"

namespace slots {

// Offers players who have never paid a rewarded video, at most twice a day.
class SlotsFlowShowVideoBonusTips : public SlotsResultFlowItem {
  public:
    SlotsFlowShowVideoBonusTips();
    void update(double dt) override;

  private:
    // An offer that can be made once a day, between two spin counts.
    struct Offer;
    void offerVideo();
    void showOffer(const Offer& offer);

    bool isShowing_ = false;
    bool isVideoStarted_ = false;  // the player watches the video; the step ends a little later
};

}  // namespace slots
