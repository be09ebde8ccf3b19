#pragma once

#include <array>
#include <optional>
#include <vector>

#include "Common/Prelude.h"

namespace slots {

// How the frame of the free spins differs from the usual one: it is a machine's own picture.
struct SlotsCamilleFrame {
    float offsetY = 15;                   // over the usual place
    Point firstTitle{240, -41};           // its left edge, from the upper left corner
    std::array<Point, 4> titleOffsets{};  // each from its place in the row
};

// What the letters hold at most, over reels 2 to 5 of a frame. The title of the wild's reel is shown.
class SlotsCamilleColumnTitles {
  public:
    bool empty() const { return titles_.empty(); }
    void loadFeatureMultiple(Node& frame, const SlotsCamilleFrame& places);
    // Shows the title of a reel alone; the first reel has none.
    void setFeatureTitle(int column);
    void hide() { setFeatureTitle(0); }
    // The middle of a reel's title on the frame, nothing for the first reel.
    std::optional<Point> titlePosition(int column) const;

  private:
    std::vector<Ref<Sprite>> titles_;
};

}  // namespace slots
