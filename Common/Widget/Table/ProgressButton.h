#pragma once

#include <array>

#include "Common/Prelude.h"

namespace slots {

// The button to another table: a wave runs over its three arrows for as long as it is there.
class ProgressButton : public Button {
  public:
    void init() override;

    // Pictures 1 to 3 of the arrows after so many steps, from left to right.
    static std::array<int, 3> arrowsAfter(int steps);

  private:
    void showArrows();

    std::array<Ref<Sprite>, 3> arrows_;
    int count_ = 0;
};

}  // namespace slots
