#pragma once

namespace slots {

class SlotsBaseGameView;

// What leads up to a free spin. Whatever is over the reels leaves first. Then nobody waits before standing
// reels: light gathers, and they turn while the spin itself is not yet due.
class SlotsLeadUp {
  public:
    void update(SlotsBaseGameView& gameView, double dt);

  private:
    bool isSentOff_ = false;
    double time_ = 0;
};

}  // namespace slots
