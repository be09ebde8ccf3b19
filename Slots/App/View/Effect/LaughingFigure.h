#pragma once

#include "Common/Prelude.h"

namespace slots {

// A picture of somebody who can laugh with the whole body: the feet stay, the shoulders heave, the head nods,
// and what is held up on both sides beats time.
class LaughingFigure : public Sprite {
  public:
    using Sprite::Sprite;

    void laugh();
    void draw(Canvas& canvas) override;

  protected:
    void animate(double dt) override;

  private:
    Point shift(Point place) const;

    bool laughs_ = false;
    double time_ = 0;
};

}  // namespace slots
