#pragma once

#include "Slots/App/Controller/SlotsFlowBaseItem.h"

namespace slots {

// Animates the bonus symbols before their game opens.
class SlotsFlowBonusElement : public SlotsResultFlowItem {
  public:
    explicit SlotsFlowBonusElement(double showTime);
    void update(double dt) override;

  private:
    bool isShowing_ = false;
};

}  // namespace slots
