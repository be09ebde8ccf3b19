#pragma once

#include <array>
#include <string>

#include "Common/Prelude.h"

namespace slots {

// The button to another table: a wave runs over its three arrows for as long as it is there.
class ProgressButton : public Button {
  public:
    enum class Look { Common, BJTexas };

    explicit ProgressButton(Look look = Look::Common) : look_(look) {}
    void init() override;

    // Pictures 1 to 3 of the arrows after so many steps, from left to right.
    static std::array<int, 3> arrowPicturesAfter(int steps);

  private:
    std::string picture(const std::string& name) const;
    void progressRunning();

    Look look_;
    std::array<Ref<Sprite>, 3> arrows_;
    int count_ = 0;
};

}  // namespace slots
