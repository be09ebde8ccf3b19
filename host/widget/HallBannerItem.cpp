/*
 * Turns raw touches on a tile into either a tap or a long press, and lays out friends' faces on
 * it. trackPress() receives the touches of the tile and of added parts, and isPressed_ is the
 * shared state that decides the outcome: once endPress() clears it, the rest of that touch has no
 * effect. Faces are rebuilt when the list changes and placed again when their line changes.
 */
#include "host/widget/HallBannerItem.h"

#include "engine/scene/Action.h"
#include "host/widget/HallArt.h"
#include "host/widget/WebHeadIconView.h"

namespace host {

using namespace engine;

namespace {

constexpr int PRESS_ACTION = 4711;
constexpr std::size_t BUDDIES_SHOWN = 4;
constexpr int BUDDIES_Z = 22;  // below the progress of a download

}  // namespace

void HallBannerItem::init() {
    setChangesPage(true);
    setAnchor(0.5f, 0.5f);
    background_ = add(engine::create<Sprite>(), -1);
    buddies_ = add(engine::create<Node>(), BUDDIES_Z);
}

void HallBannerItem::setIcon(const std::string& picture) {
    background_->setPicture(picture);
    // Only a tile without a size takes that of its picture. A size set earlier, or by the first
    // picture, stays, and later pictures are centered in it.
    if (size() == Size{}) setSize(background_->size());
    background_->setPosition(size().center());
}

void HallBannerItem::showClosed() {
    background_->setColor(Color{138, 130, 168});
    const auto lock = add(engine::create<Sprite>("hall_padlock.png"));
    lock->setScale(0.62f);
    lock->setPosition(size().width - 38, size().height - 42);
}

void HallBannerItem::addTouchListener(Listener listener) {
    onTapped_ = std::move(listener);
    addTouchArea(*this);
}

void HallBannerItem::addLongTouchListener(Listener listener) {
    onLongTouched_ = std::move(listener);
    addTouchArea(*this);
}

void HallBannerItem::addTouchArea(Node& part) {
    part.onTouch([this](Node&, const Touch& touch) { trackPress(touch); });
}

void HallBannerItem::trackPress(const Touch& touch) {
    switch (touch.phase) {
        case TouchPhase::Began:
            isPressed_ = true;
            stopActions(PRESS_ACTION);
            run(act::scaleTo(0.08, 0.95f), PRESS_ACTION);
            longPress_ = after(LONG_PRESS_SECONDS, [this] {
                if (!isPressed_ || !onLongTouched_) return;
                // Ends the press before calling the listener, so that lifting the finger
                // afterwards doesn't count as a tap as well.
                endPress();
                onLongTouched_(name());
            });
            break;
        case TouchPhase::Moved:
            // Measures from where the touch began, not from the last move, so slow drags add up.
            // Moving back doesn't revive the press.
            if (isPressed_ && (touch.position - touch.start).length() > MAX_PRESS_DISTANCE_POINTS) endPress();
            break;
        case TouchPhase::Ended: {
            // Must be read before endPress() clears it. It is already false after a drag or a long
            // press.
            const bool tapped = isPressed_;
            endPress();
            if (tapped && onTapped_) {
                playClickSound();
                onTapped_(name());
            }
            break;
        }
        case TouchPhase::Canceled:
            endPress();
            break;
    }
}

void HallBannerItem::endPress() {
    // A press can end by a drag or long press and then get its Ended or Canceled touch; the second
    // call does nothing.
    if (!isPressed_) return;
    isPressed_ = false;
    longPress_.stop();
    stopActions(PRESS_ACTION);
    run(act::scaleTo(0.08, 1), PRESS_ACTION);
}

// ---- friends ---------------------------------------------------------------------------------------------

void HallBannerItem::setBuddyPlayers(const std::vector<std::string>& icons) {
    buddies_->removeChildren();
    for (std::size_t i = 0; i < std::min(icons.size(), BUDDIES_SHOWN); ++i) {
        const auto ring = buddies_->add(engine::create<Sprite>("hall_face_ring.png"));
        ring->setScale(0.72F);
        // The face lies behind its ring, so the ring's edge frames it.
        const auto face = ring->add(WebHeadIconView::create(), -1);
        face->setRound(true);
        face->setCustomSize({56, 56});
        face->imageWithUrl(icons[i]);
        face->setPosition(ring->size().center());
    }
    placeBuddies();
}

void HallBannerItem::setBuddyLine(Point first, Point last) {
    buddyLine_ = {first, last};
    // Placing again here lets the line and the faces be set in either order.
    placeBuddies();
}

void HallBannerItem::placeBuddies() {
    constexpr float HEIGHT = 86, FROM_EDGE = 36, MAX_FACE_SPACING = 40;
    const auto& faces = buddies_->children();
    // Without a line of its own, the tile fills from right to left at a fixed height, 36 points
    // from either edge.
    const auto [first, last] =
        buddyLine_.value_or(std::pair{Point{size().width - FROM_EDGE, HEIGHT}, Point{FROM_EDGE, HEIGHT}});
    const Point way = last - first;
    // At least one gap, so that one face or none doesn't divide by zero.
    const float gapCount = std::max(1.0F, static_cast<float>(faces.size()) - 1);
    // Takes the smaller of 40 points and an even share of the line. On the default line of a tile
    // 200 wide, 128 points long, four faces would get 42.7 each and so use 40. At a width of 150
    // the line has 78 points and the step is 26.
    const Point step = way * std::min(MAX_FACE_SPACING / way.length(), 1 / gapCount);
    Point place = first;
    for (const auto& face : faces) {
        face->setPosition(place);
        place = place + step;
    }
}

}  // namespace host
