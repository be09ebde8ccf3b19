#pragma once

#include "Slots/App/Controller/SpinFlowItem/SlotsColumnFlowItem.h"

namespace slots {

// Stops a column once the result is known: it scrolls until its delay has run out, lands a little too low
// and settles. A nervous column scrolls on with sparks around it, because a feature is near.
class SlotsSpinFlowItem : public SlotsColumnFlowItem {
  public:
    enum class State { Spin, Settle, Stop };

    SlotsSpinFlowItem();
    void update(double dt) override;

    State state = State::Spin;
    double m_spinSpeed = 3000;  // points a second
    bool isMoveUp = false;
    bool isNervousSpin = false;
    // The delay holds time added for suspense, which the player's stop takes back.
    bool isDelayedForNervousSpin = false;

  protected:
    virtual void scroll(double dt);
    // The result is on the symbols.
    virtual void moveToResultPosition();
    // After the landing; ends with complete().
    virtual void settle(double dt);
    void complete();

  private:
    void startSuspense();
    void endSuspense();

    bool isShowNervous_ = false;
};

}  // namespace slots
