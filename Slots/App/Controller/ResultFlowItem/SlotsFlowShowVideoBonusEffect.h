#pragma once

#include "Slots/App/Controller/SlotsFlowBaseItem.h"

namespace slots {

// Shows "x2" after the player has doubled a win by watching a video.
class SlotsFlowShowVideoBonusEffect : public SlotsResultFlowItem {
  public:
    SlotsFlowShowVideoBonusEffect();
    void update(double dt) override;
    void cleanup() override;

  private:
    void showDoubleBonusEffect();

    Ref<Node> bonusImg_;
};

}  // namespace slots
