#pragma once

#include "Slots/App/Controller/SlotsFlowBaseItem.h"

namespace slots {

// "x2": a watched video has doubled this win.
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
