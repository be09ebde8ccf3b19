#pragma once

#include <vector>

#include "Common/Prelude.h"

namespace slots {

// Darkens the reels around the cells of a winning line.
class SlotsWinShadow : public Node {
  public:
    explicit SlotsWinShadow(Size window);

    void setHoles(std::vector<Rect> holes);
    void draw(Canvas& canvas) override;

  private:
    std::vector<Rect> holes_;  // sorted from bottom to top
};

}  // namespace slots
