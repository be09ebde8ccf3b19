#pragma once

#include <array>
#include <optional>
#include <vector>

#include "Common/Prelude.h"

namespace slots {

// Position of the free-spin frame and its titles, which depends on the machine's picture.
struct SlotsCamilleFrame {
    float offsetY = 15;                   // of the frame, above its usual position
    Point firstTitle{240, -41};           // left edge, relative to the frame's upper left corner
    std::array<Point, 4> titleOffsets{};  // relative to the usual positions in the row
};

// Titles over reels 2 to 5. Each shows the range of multipliers that the letters can reveal if the player's
// wild is on this reel; only the title of the wild's reel is visible.
class SlotsCamilleColumnTitles {
  public:
    bool empty() const { return titles_.empty(); }
    void loadFeatureMultiple(Node& frame, const SlotsCamilleFrame& places);
    // Shows only the title of this reel. The first reel has none.
    void setFeatureTitle(int column);
    void hide() { setFeatureTitle(0); }
    // Returns the centre of a reel's title on the frame, or nothing for the first reel.
    std::optional<Point> titlePosition(int column) const;

  private:
    std::vector<Ref<Sprite>> titles_;
};

}  // namespace slots
