#pragma once

#include <string>

#include "Slots/App/View/Base/PushedWidget.h"
#include "engine/skeleton/Skeleton.h"

namespace slots {

// Celebration of won free spins, which dims the screen and plays once. The pick game for the number of free
// spins fades in over it.
class SlotsCourtScatterEffectWidget : public PushedWidget {
  public:
    SlotsCourtScatterEffectWidget() { ignoresBackKey = true; }

  protected:
    void loadUI() override;
    virtual std::string skeletonName() const { return "Spine/skeleton"; }
    virtual void play() { skeletonNode->set(0, "animation", false); }
    virtual void onAnimationEnd(int track);

    Ref<Skeleton> skeletonNode;
};

}  // namespace slots
