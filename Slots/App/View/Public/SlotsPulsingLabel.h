#pragma once

#include "Common/Prelude.h"

namespace slots {

// Makes a number swell and shrink. The text is drawn from a larger font meanwhile, so that it stays sharp.
class SlotsPulsingLabel {
  public:
    struct Pulse {
        float maxScale;  // so many times its size
        double time;     // of growing, and of shrinking
    };
    SlotsPulsingLabel(Ref<Label> label, Pulse pulse);

    void pulse();
    void reset();
    // The size that it has at rest, as a part of the layout's.
    void setIdleScale(float part);
    const Ref<Label>& label() const { return label_; }

  private:
    void applySize(float growth, float scale);

    Ref<Label> label_;
    Pulse pulse_;
    float fontSize_;
    float maxWidth_;
    float scale_;
    float idleScale_ = 1;
    bool isPulsing_ = false;
};

}  // namespace slots
