#pragma once

#include "Common/Prelude.h"

namespace slots {

// Makes a number swell and shrink. The text is drawn from a larger font meanwhile, so that it stays sharp.
// It grows from its foot, which stands on the edge of its field.
class SlotsPulsingLabel {
  public:
    // growth: how much larger the text gets; time: of growing, and of shrinking.
    SlotsPulsingLabel(Ref<Label> label, float growth, double time);

    void pulse();
    // Back to the size of the layout.
    void reset();
    const Ref<Label>& label() const { return label_; }

  private:
    Ref<Label> label_;
    float growth_;
    double time_;
    float fontSize_;
    float scale_;
};

}  // namespace slots
