#pragma once

#include <functional>
#include <string>

#include "Common/Prelude.h"

namespace slots {

// A vertical slider that fills from the bottom. Rotated by 90 degrees, it fills from the left.
class TableSlider : public Sprite {
  public:
    explicit TableSlider(const std::string& bar = "Common/SliderWidget/slidertrack.png");
    void init() override;

    double percent() const { return percent_; }
    void setPercent(double percent);
    // Sets the function to call when the player moves the slider. setPercent() does not call it.
    void onChange(std::function<void()> f) { onChange_ = std::move(f); }

  private:
    void dragBall(const Touch& touch);

    Ref<Sprite> filled_, ball_;
    std::function<void()> onChange_;
    double percent_ = 0;
};

}  // namespace slots
