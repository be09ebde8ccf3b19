#pragma once

#include "Common/Prelude.h"

namespace slots {

class SlotsBaseGameView;

// Lies over a machine, between its bars, while its gate opens and its reels come into place, and goes with
// the last of it. A tap makes all that pass quickly, clocks included: nothing for tournaments.
class SlotsEntranceCurtain : public Panel {
  public:
    SlotsEntranceCurtain(const Ref<Node>& gate, const Ref<SlotsBaseGameView>& view);
    void init() override;
    void update(double dt) override;

  private:
    void hurry();

    Weak<Node> gate_;
    Weak<SlotsBaseGameView> view_;
    double age_ = 0;
    bool isHurried_ = false;
    bool isHurrying_ = false;
};

}  // namespace slots
