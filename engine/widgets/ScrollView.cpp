/*
 * Moves a content node within a fixed view by finger, by momentum or by a timed action. offset_ is
 * the distance scrolled from the start of the content, normally 0 to range(), and moveTo turns it
 * into a position and reports the change. handleTouch follows the finger, while update measures
 * its speed and, after the release, applies friction and pulls an overshoot back. init has to run
 * first, as it creates the content and the touch blocker.
 */
#include "engine/widgets/ScrollView.h"

#include <algorithm>
#include <cmath>

#include "engine/scene/Action.h"

namespace engine {
namespace {

constexpr float MIN_DRAG_POINTS = 10;
constexpr float FRICTION = 3;             // rate at which the speed decays, per second
constexpr float SPRING = 12;              // rate at which an overshoot decays, per second
constexpr float MIN_SPEED = 5;            // points a second; slower content stops
constexpr float MAX_TAPPABLE_SPEED = 60;  // points a second; faster content can't be aimed at
// Lets stopScrolling end the timed scroll without touching other actions of the node.
constexpr int SCROLL_ACTION_TAG = 7301;

}  // namespace

ScrollView::ScrollView(Size view, Direction direction) : direction_(direction) {
    setSize(view);
}

void ScrollView::init() {
    content_ = add(create<Node>());
    setInnerSize(size());
    addTouchBlocker();
    setTouchEnabled(true);
    scheduleUpdate();
}

void ScrollView::setInnerSize(Size size) {
    content_->setSize(size);
    // Smaller content may end before the present offset: 500 becomes 300 if the range shrinks to
    // 300.
    moveTo(std::clamp(offset_, 0.0F, range()));
}

Size ScrollView::innerSize() const {
    return content_->size();
}

float ScrollView::range() const {
    const float range = direction_ == Direction::Horizontal ? innerSize().width - size().width
                                                            : innerSize().height - size().height;
    // Content smaller than the view can't scroll.
    return std::max(range, 0.0F);
}

// A finger moving left or up raises the offset.
float ScrollView::axisOffset(Point point) const {
    return direction_ == Direction::Horizontal ? -point.x : point.y;
}

void ScrollView::moveTo(float offset) {
    offset_ = offset;
    if (direction_ == Direction::Horizontal) {
        content_->setPosition(-offset, 0);
    } else {  // vertical lists begin at the top
        // As y grows upwards, a view of 400 with content of 1000 starts at y = -600 and reaches 0
        // at the end.
        content_->setPosition(0, size().height - innerSize().height + offset);
    }
    if (onScroll_) onScroll_();
}

void ScrollView::stopScrolling() {
    speed_ = 0;
    stopActions(SCROLL_ACTION_TAG);
}

void ScrollView::addTouchBlocker() {
    // Lies above the content, so that a touch on fast content stops it instead of pressing an
    // item.
    touchBlocker_ = add(create<Node>(), 1);
    touchBlocker_->setSize(size());
    touchBlocker_->onTouch([this](Node&, const Touch& touch) {
        // Keeps the blocker enabled until the finger lifts; the stop sets the speed to 0, which
        // alone would make update disable it mid-touch.
        isBlockerPressed_ = touch.phase == TouchPhase::Began || touch.phase == TouchPhase::Moved;
        if (touch.phase == TouchPhase::Began) stopScrolling();
    });
    touchBlocker_->setTouchEnabled(false);
}

void ScrollView::jumpToPercent(double percent) {
    stopScrolling();
    moveTo(range() * static_cast<float>(std::clamp(percent, 0.0, 100.0) / 100));
}

void ScrollView::scrollToPercent(double percent, double seconds) {
    stopScrolling();
    const float from = offset_;
    const float to = range() * static_cast<float>(std::clamp(percent, 0.0, 100.0) / 100);
    run(act::progress(seconds,
                      [this, from, to](double t) { moveTo(from + (to - from) * static_cast<float>(t)); }),
        SCROLL_ACTION_TAG);
}

double ScrollView::percent() const {
    // Avoids dividing by a range of zero, and hides overshoot from the caller.
    return range() > 0 ? std::clamp(offset_ / range(), 0.0F, 1.0F) * 100.0 : 0;
}

// Leaves taps and drags across the axis unclaimed: 12 points along and 15 across is no drag.
bool ScrollView::wantsDrag(const Touch& touch) const {
    const Point drag = toLocal(touch.position) - toLocal(touch.start);
    const float alongAxis = std::abs(axisOffset(drag));
    const float across = direction_ == Direction::Horizontal ? std::abs(drag.y) : std::abs(drag.x);
    return alongAxis > MIN_DRAG_POINTS && alongAxis > across && range() > 0;
}

void ScrollView::handleTouch(const Touch& touch) {
    // The finger that pressed last takes over; touches of others are ignored.
    if (touch.phase == TouchPhase::Began) finger_ = touch.finger;
    if (touch.finger != finger_) return;
    switch (touch.phase) {
        case TouchPhase::Began:
            stopScrolling();
            dragging_ = true;
            offsetAtPress_ = lastOffset_ = offset_;
            break;
        case TouchPhase::Moved: {
            // Measures from the press, so no error builds up between moves. With a range of 300, a
            // wanted offset of 340 becomes 320 if the view bounces.
            const float wanted = offsetAtPress_ + axisOffset(toLocal(touch.position) - toLocal(touch.start));
            const float inside = std::clamp(wanted, 0.0F, range());
            // Moves the content by only half the drag beyond its ends.
            moveTo(bounces_ ? inside + (wanted - inside) / 2 : inside);
            break;
        }
        default:
            // The speed from update stays and carries the content on.
            dragging_ = false;
    }
    Node::handleTouch(touch);
}

void ScrollView::update(double seconds) {
    const auto dt = static_cast<float>(seconds);
    // Converts the share that is left after 1/60 s to the share after this tick.
    const auto shareAfterTick = [seconds](double left) {
        return static_cast<float>(std::pow(left, seconds * 60));
    };
    touchBlocker_->setTouchEnabled(isBlockerPressed_ ||
                                   (!dragging_ && std::abs(speed_) > MAX_TAPPABLE_SPEED));
    if (dragging_) {
        // A resting finger yields 0, so holding still before the release lets the momentum die
        // away.
        const float fingerSpeed = std::clamp((offset_ - lastOffset_) / dt, -maxSpeed_, maxSpeed_);
        // Averages the speed of the finger over the last few ticks.
        speed_ = fingerSpeed + (speed_ - fingerSpeed) * shareAfterTick(2.0 / 3);
        lastOffset_ = offset_;
        return;
    }
    const float inside = std::clamp(offset_, 0.0F, range());
    const float overshoot = offset_ - inside;
    // At rest nothing moves, so onScroll_ isn't called on each tick.
    if (speed_ == 0 && overshoot == 0) return;
    float next = offset_ + speed_ * dt;
    // The lower bound keeps a long tick from reversing the speed.
    speed_ *= std::max(1 - FRICTION * dt, 0.0F);
    if (std::abs(speed_) < MIN_SPEED) speed_ = 0;
    if (overshoot != 0) {
        speed_ *= shareAfterTick(0.8);
        // At 1/60 s an overshoot of 30 shrinks by 6. The cap keeps a long tick from pulling back
        // more than the whole overshoot.
        next -= overshoot * std::min(SPRING * dt, 1.0F);
        // Snaps to the end, as the decay alone would only creep towards it.
        if (std::abs(overshoot) < 0.5F && speed_ == 0) next = inside;
    }
    if (!bounces_) next = std::clamp(next, 0.0F, range());
    // Content held at its end has no use for the remaining speed; clearing it lets the next tick
    // return early.
    if (next == offset_) speed_ = 0;
    moveTo(next);
}

}  // namespace engine
