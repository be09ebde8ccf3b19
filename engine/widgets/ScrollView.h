#pragma once

#include <functional>
#include <utility>

#include "engine/scene/Node.h"

namespace engine {

// A window on a larger panel that follows the finger, slides on and bounces at its ends. Children of
// content() get their presses, and Canceled when a drag takes over; while the content glides, a press stops
// it and goes no further.
class ScrollView : public Node {
  public:
    enum class Direction { Horizontal, Vertical };

    explicit ScrollView(Size view, Direction direction = Direction::Horizontal);
    void init() override;

    const Ref<Node>& content() const { return content_; }
    void setInnerSize(Size size);
    Size innerSize() const;
    void setBounce(bool on) { bounces_ = on; }
    void onScroll(std::function<void()> f) { onScroll_ = std::move(f); }  // the content has moved
    void setMaxSpeed(float pointsPerSecond) { maxSpeed_ = pointsPerSecond; }
    // Percent of the scroll range (content less view), clamped. A range of nothing stays at 0.
    void jumpToPercent(double percent);
    void scrollToPercent(double percent, double seconds);
    double percent() const;

    bool wantsDrag(const Touch& touch) const override;
    void handleTouch(const Touch& touch) override;
    void update(double dt) override;

  private:
    float range() const;
    float axisOffset(Point point) const;  // towards the end of the content
    void moveTo(float offset);
    void stopScrolling();
    void addTouchBlocker();

    Direction direction_;
    std::function<void()> onScroll_;
    Ref<Node> content_;
    Ref<Node> touchBlocker_;  // over the content, to be touched only while that glides
    bool isBlockerPressed_ = false;
    bool bounces_ = true;
    float maxSpeed_ = 3000;
    float speed_ = 0;
    float offset_ = 0;         // how far the content has been scrolled, from 0 to range()
    float offsetAtPress_ = 0;  // the offset when the finger came down
    float lastOffset_ = 0;     // of the last tick, to know the finger's speed
    bool dragging_ = false;
    FingerId finger_ = MOUSE;  // the last one that came down: only this one scrolls
};

}  // namespace engine
