#pragma once

#include "Slots/App/Controller/SpinFlowItem/SlotsColumnFlowItem.h"

namespace slots {

// Stops a column after the result has arrived: it scrolls until its delay has passed, overshoots its rest
// position slightly and settles. A "nervous" column scrolls longer, with sparks around it, because it may
// complete free spins or another feature.
class SlotsSpinFlowItem : public SlotsColumnFlowItem {
  public:
    enum class State { Spin, Settle, Stop };

    SlotsSpinFlowItem();
    void update(double dt) override;

    State state = State::Spin;
    double m_spinSpeed = 3000;  // points per second
    bool isMoveUp = false;
    bool isNervousSpin = false;
    // Whether the delay includes additional time for suspense. Pressing stop removes this time.
    bool isDelayedForNervousSpin = false;

  protected:
    virtual void scroll(double dt);
    // Called when the column lands.
    virtual void moveToResultPosition();
    // Moves the column back after the landing, and then calls complete().
    virtual void settle(double dt);
    void complete();

  private:
    void startSuspense();
    void endSuspense();

    bool isShowNervous_ = false;
};

}  // namespace slots
