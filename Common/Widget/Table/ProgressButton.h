#pragma once

#include <array>
#include <string>

#include "Common/Prelude.h"

namespace slots {

// Button for changing to another table. Its three arrows are animated in a wave.
class ProgressButton : public Button {
  public:
    enum class Look { Common, BJTexas };

    explicit ProgressButton(Look look = Look::Common) : look_(look) {}
    void init() override;

    // Returns the picture numbers (1 to 3) of the arrows after this number of steps, from left to right.
    static std::array<int, 3> arrowPicturesAfter(int steps);

  private:
    std::string picture(const std::string& name) const;
    void progressRunning();

    Look look_;
    std::array<Ref<Sprite>, 3> arrows_;
    int count_ = 0;
};

}  // namespace slots
