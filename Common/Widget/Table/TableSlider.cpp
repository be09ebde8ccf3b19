/*
 * A touch goes through dragBall(), which turns its height into a percentage and hands it to
 * setPercent(). That function clamps the value and places the fill and the ball from it, so the
 * picture follows percent_.
 */
#include "Common/Widget/Table/TableSlider.h"

#include <algorithm>

namespace slots {
namespace {

constexpr float SLICE_MARGIN = 10;  // both ends are not stretched
constexpr const char* BALL = "Common/SliderWidget/sliderball.png";
constexpr const char* BALL_HELD = "Common/SliderWidget/sliderball_on.png";

}  // namespace

TableSlider::TableSlider(const std::string& bar) : Sprite(bar) {}

void TableSlider::init() {
    setSlice(0, SLICE_MARGIN, 0, SLICE_MARGIN);
    setSize({22, 360});
    setTouchSize({80, size().height + 90});
    onTouch([this](Node&, const Touch& touch) { dragBall(touch); });
    filled_ = add(create<Sprite>("Common/SliderWidget/sliderprogress.png"));
    filled_->setSlice(0, SLICE_MARGIN, 0, SLICE_MARGIN);
    filled_->setAnchor(0.5F, 0);
    filled_->setPosition(size().width / 2, 0);
    ball_ = add(create<Sprite>(BALL));
    setPercent(0);
}

void TableSlider::dragBall(const Touch& touch) {
    const bool isHeld = touch.phase == TouchPhase::Began || touch.phase == TouchPhase::Moved;
    ball_->setPicture(isHeld ? BALL_HELD : BALL);
    const double before = percent_;
    // On the bar of 360, a touch at y = 90 gives 25. A touch beyond an end is clamped, so dragging
    // further out reports no change.
    setPercent(toLocal(touch.position).y / size().height * 100);
    if (percent_ != before && onChange_) onChange_();
}

void TableSlider::setPercent(double percent) {
    percent_ = std::clamp(percent, 0.0, 100.0);
    const float height = size().height * static_cast<float>(percent_) / 100;
    // Up to a height of 20 there is no room between the unstretched ends, so the fill is hidden.
    filled_->setVisible(height > 2 * SLICE_MARGIN);
    filled_->setSize({size().width, std::max(height, 2 * SLICE_MARGIN)});
    ball_->setPosition(size().width / 2, height);
}

}  // namespace slots
