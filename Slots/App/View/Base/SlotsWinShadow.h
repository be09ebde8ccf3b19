#pragma once

#include <vector>

#include "Common/Prelude.h"

namespace slots {

// Darkens the reels around the cells of a winning line.
class SlotsWinShadow : public Node {
  public:
    SlotsWinShadow(Size window, Color tone);

    void setHoles(std::vector<Rect> holes);
    void draw(Canvas& canvas) override;

  private:
    Color tone_;
    std::vector<Rect> holes_;  // from the lowest up
};

}  // namespace slots
