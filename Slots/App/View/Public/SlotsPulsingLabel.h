#pragma once

#include "Common/Prelude.h"

namespace slots {

// Scales a number up and down. Meanwhile its text is drawn with a larger font, so that it stays sharp.
class SlotsPulsingLabel {
  public:
    struct Pulse {
        float maxScale;  // relative to the normal size
        double time;     // seconds for growing, and again for shrinking
    };
    SlotsPulsingLabel(Ref<Label> label, Pulse pulse);

    void pulse();
    void reset();
    // Sets the size between pulses, relative to the layout's.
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
