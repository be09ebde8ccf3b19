#pragma once

#include <string>
#include <vector>

#include "Common/Prelude.h"

namespace slots {

// A picture of somebody who can laugh with the whole body: the feet stay, the shoulders heave, the head nods,
// and what is held up on both sides beats time.
class LaughingFigure : public Sprite {
  public:
    using Sprite::Sprite;

    void laugh();
    // The same in poses that take turns, from the first one on.
    void laugh(std::vector<std::string> poses);
    // Ducks with the arms drawn in, and comes up in the next pose. Left alone the figure soon does so itself.
    void strike();
    // The same for the pose of that number.
    void strike(std::size_t pose);
    bool hasPoses() const { return poses_.size() > 1; }
    void draw(Canvas& canvas) override;

  protected:
    void animate(double dt) override;

  private:
    Point shift(Point place) const;
    float duck() const;

    bool laughs_ = false;
    double time_ = 0;
    std::vector<std::string> poses_;
    std::size_t pose_ = 0;
    double sinceStrike_ = 0;
};

}  // namespace slots
