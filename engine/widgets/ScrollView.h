#pragma once

#include <functional>
#include <utility>

#include "engine/scene/Node.h"

namespace engine {

// Scrolls a larger panel with the finger, with inertia and a bounce at the ends. Children of content() get
// presses, and Canceled when a drag begins. While the content glides fast, a press only stops it.
class ScrollView : public Node {
  public:
    enum class Direction { Horizontal, Vertical };

    explicit ScrollView(Size view, Direction direction = Direction::Horizontal);
    void init() override;

    const Ref<Node>& content() const { return content_; }
    void setInnerSize(Size size);
    Size innerSize() const;
    void setBounce(bool on) { bounces_ = on; }
    void onScroll(std::function<void()> f) { onScroll_ = std::move(f); }  // called when the content has moved
    void setMaxSpeed(float pointsPerSecond) { maxSpeed_ = pointsPerSecond; }
    // Position in percent of the scroll range (content minus view), clamped. It stays 0 if the content fits
    // into the view.
    void jumpToPercent(double percent);
    void scrollToPercent(double percent, double seconds);
    double percent() const;

    bool wantsDrag(const Touch& touch) const override;
    void handleTouch(const Touch& touch) override;
    void update(double seconds) override;

  private:
    float range() const;
    float axisOffset(Point point) const;  // component towards the end of the content
    void moveTo(float offset);
    void stopScrolling();
    void addTouchBlocker();

    Direction direction_;
    std::function<void()> onScroll_;
    Ref<Node> content_;
    Ref<Node> touchBlocker_;  // covers the view; takes touches while the content glides fast
    bool isBlockerPressed_ = false;
    bool bounces_ = true;
    float maxSpeed_ = 3000;
    float speed_ = 0;
    float offset_ = 0;         // how far the content is scrolled: 0 to range(), or beyond while it bounces
    float offsetAtPress_ = 0;  // the offset when the finger came down
    float lastOffset_ = 0;     // in the last tick, to measure the finger's speed
    bool dragging_ = false;
    FingerId finger_ = MOUSE;  // last finger that came down; only this one scrolls
};

}  // namespace engine
