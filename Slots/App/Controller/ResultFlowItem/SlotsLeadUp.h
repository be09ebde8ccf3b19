#pragma once

namespace slots {

class SlotsBaseGameView;

// What leads up to a free spin. Nobody waits before standing reels: light gathers, and they turn while the
// spin itself is not yet due.
class SlotsLeadUp {
  public:
    void update(SlotsBaseGameView& gameView, double dt);

  private:
    double time_ = 0;
};

}  // namespace slots
