#pragma once

#include "Slots/App/Controller/SlotsFlowBaseItem.h"

namespace slots {

// Animates the scatter symbols. They stay animated while the celebration and the start page cover them.
class SlotsFlowScatterElement : public SlotsResultFlowItem {
  public:
    explicit SlotsFlowScatterElement(double showTime);
    void update(double dt) override;

  protected:
    void start() override;

  private:
    double showTime_;
};

}  // namespace slots
