#include "engine/scene/Node.h"

#include <algorithm>
#include <cassert>
#include <cmath>
#include <numbers>
#include <utility>

#include "engine/base/ErrorHandler.h"
#include "engine/base/Log.h"
#include "engine/graphics/Canvas.h"
#include "engine/scene/Director.h"
#include "engine/scene/NodeExtras.h"
#include "engine/scene/SceneUpdater.h"

namespace engine {
namespace {
float radians(float degrees) {
    return degrees * std::numbers::pi_v<float> / 180;
}

// The action that is being stepped: its node, and its index there. Null outside of stepActions().
const Node* steppedNode = nullptr;
std::size_t steppedAction = 0;

bool isDrawnBefore(int z, unsigned addOrder, int otherZ, unsigned otherAddOrder) {
    return z != otherZ ? z < otherZ : addOrder < otherAddOrder;
}
}  // namespace

Node::Node() = default;

Node::~Node() {
    leavePasses();
    for (const auto& child : children_) child->parent_ = nullptr;  // children may have other owners
}

Node::Extras& Node::extras() {
    if (!extras_) extras_ = std::make_unique<Extras>();
    return *extras_;
}

// --- place and look ---------------------------------------------------------------------------------------

void Node::setPosition(Point position) {
    position_ = position;
    local_.tx = position.x - pivot_.x;  // recalculated by updateLocalTransform() if the pivot changes
    local_.ty = position.y - pivot_.y;
}

void Node::setAnchor(Point fraction) {
    anchor_ = fraction;
    isTransformDirty_ = true;
}

void Node::setSize(Size size) {
    size_ = size;
    isTransformDirty_ = true;
}

void Node::setScale(float x, float y) {
    scaleX_ = x;
    scaleY_ = y;
    isTransformDirty_ = true;
}

void Node::setRotation(float clockwiseDegrees) {
    rotation_ = clockwiseDegrees;
    isTransformDirty_ = true;
}

void Node::setFlipAngles(float aboutVertical, float aboutHorizontal) {
    flipScaleX_ = std::cos(radians(aboutVertical));
    flipScaleY_ = std::cos(radians(aboutHorizontal));
    isTransformDirty_ = true;
}

void Node::updateLocalTransform() const {
    const float scaleX = scaleX_ * flipScaleX_;
    const float scaleY = scaleY_ * flipScaleY_;
    float cosine = 1;
    float sine = 0;
    if (rotation_ != 0) {
        cosine = std::cos(radians(rotation_));
        sine = std::sin(radians(rotation_));
    }
    local_ = {cosine * scaleX, -sine * scaleX, sine * scaleY, cosine * scaleY, 0, 0};
    pivot_ = local_.apply({anchor_.x * size_.width, anchor_.y * size_.height});
    local_.tx = position_.x - pivot_.x;
    local_.ty = position_.y - pivot_.y;
    isTransformDirty_ = false;
}

void Node::setVisible(bool visible) {
    if (visible && !visible_) markVisible();
    visible_ = visible;
}

bool Node::isVisibleInTree() const {
    for (const Node* node = this; node; node = node->parent_) {
        if (!node->visible_) return false;
    }
    return true;
}

void Node::setOpacity(int opacity) {
    opacity_ = std::clamp(opacity, 0, 255);
}

void Node::setColor(Color color) {
    color_ = color;
}

void Node::setCascadeOpacity(bool on) {
    cascadeOpacity_ = on;
}

void Node::setCascadeColor(bool on) {
    cascadeColor_ = on;
}

void Node::setZ(int z) {
    if (z == z_) return;
    if (!parent_) {
        z_ = z;
        return;
    }
    Node& parent = *parent_;
    Ref<Node> self = parent.takeChild(*this);
    z_ = z;
    parent.insertSorted(std::move(self));
}

// --- tree -------------------------------------------------------------------------------------------------

void Node::addChild(Ref<Node> child) {
    if (child->wasRemoved_) {
        Log::error("cannot add node \"" + child->name_ +
                   "\": it was removed; use detach() to add a node again");
        return;
    }
    if (child->parent_) child->parent_->takeChild(*child);
    child->parent_ = this;
    child->addOrder_ = ++addedCount_;
    insertSorted(child);
    if (running_ && !child->running_) child->enterWhenLoaded();
    if (!running_ && child->running_) child->exit();
}

void Node::insertSorted(Ref<Node> child) {
    const auto place = std::upper_bound(
        children_.begin(), children_.end(), child,
        [](const auto& a, const auto& b) { return isDrawnBefore(a->z_, a->addOrder_, b->z_, b->addOrder_); });
    children_.insert(place, std::move(child));
}

Ref<Node> Node::takeChild(Node& child) {
    const auto found = std::find_if(children_.begin(), children_.end(),
                                    [&](const auto& each) { return each.get() == &child; });
    assert(found != children_.end());
    Ref<Node> taken = std::move(*found);
    children_.erase(found);
    return taken;
}

Ref<Node> Node::detach() {
    Ref<Node> self = shared_from_this();
    const Weak<Node> formerParent = parent_ && running_ ? parent_->weak_from_this() : Weak<Node>();
    if (parent_) parent_->takeChild(*this);
    parent_ = nullptr;
    if (running_) exit();
    if (SceneUpdater* updater = SceneUpdater::current()) updater->keepUntilTickEnd(self, formerParent);
    return self;
}

void Node::remove() {
    if (wasRemoved_) return;
    const Ref<Node> self = detach();
    cleanup();
}

void Node::removeChildren() {
    const auto snapshot = children_;  // as callbacks may add or remove children
    for (const auto& child : snapshot) {
        if (child->parent_ == this) child->remove();
    }
}

Ref<Node> Node::childByName(std::string_view name) const {
    for (const auto& child : children_) {
        if (child->name_ == name) return child;
    }
    return nullptr;
}

Ref<Node> Node::findByTag(int tag) const {
    for (const auto& child : children_) {
        if (child->tag_ == tag) return child;
        if (auto found = child->findByTag(tag)) return found;
    }
    return nullptr;
}

Ref<Node> Node::findByName(std::string_view name) const {
    for (const auto& child : children_) {
        if (child->name_ == name) return child;
        if (auto found = child->findByName(name)) return found;
    }
    return nullptr;
}

void Node::markVisible() {
    if (const SceneUpdater* updater = SceneUpdater::current()) visibleSinceTick_ = updater->tick();
}

unsigned Node::visibleSince() const {
    if (isPending_) return SceneUpdater::current()->tick();
    return parent_ ? std::max(visibleSinceTick_, parent_->visibleSince()) : visibleSinceTick_;
}

// --- life -------------------------------------------------------------------------------------------------

// Pages are nodes that cover the screen and take touches, the parents of such nodes, and all nodes with
// setWaitsForPictures(true).
bool Node::isPage() const {
    const Size screen = Director::current()->screen();
    const auto covers = [&](const Node& node) {
        return node.touchEnabled() && node.size_.width >= screen.width && node.size_.height >= screen.height;
    };
    return waitsForPictures_ || covers(*this) ||
           std::ranges::any_of(children_, [&](const auto& child) { return covers(*child); });
}

void Node::enterWhenLoaded() {
    SceneUpdater* updater = SceneUpdater::current();
    if (updater && isPage() && !updater->isPreloaded(*this)) {
        updater->enterWhenLoaded(shared_from_this());
    } else {
        enter();
    }
}

void Node::enter() {
    running_ = true;
    markVisible();
    joinPasses();
    protectedCall([this] { onEnter(); });
    const auto snapshot = children_;
    for (const auto& child : snapshot) {
        if (running_ && child->parent_ == this && !child->running_) child->enterWhenLoaded();
    }
}

void Node::exit() {
    running_ = false;
    leavePasses();
    const auto snapshot = children_;
    for (const auto& child : snapshot) {
        if (child->running_) child->exit();
    }
    protectedCall([this] { onExit(); });
}

void Node::cleanup() {
    if (wasRemoved_) return;
    wasRemoved_ = true;
    isPending_ = false;
    const auto snapshot = children_;
    for (const auto& child : snapshot) child->cleanup();
    protectedCall([this] { onCleanup(); });
}

void Node::releaseCallbacks() {
    extras_.reset();
    for (const auto& child : children_) child->releaseCallbacks();
}

void Node::joinPasses() {
    SceneUpdater* updater = SceneUpdater::current();
    if (!updater || !running_) return;
    if (extras_ && !extras_->actions.empty()) updater->list(SceneUpdater::Actions).add(*this);
    if (animated_) updater->list(SceneUpdater::Animation).add(*this);
    if (updates_) updater->list(SceneUpdater::Updates).add(*this);
    if (extras_ && !extras_->timers.empty()) updater->list(SceneUpdater::Timing).add(*this);
}

void Node::leavePasses() {
    SceneUpdater* updater = SceneUpdater::current();
    for (std::size_t pass = 0; pass < passIndex_.size(); ++pass) {
        if (passIndex_[pass] >= 0 && updater) updater->list(pass).remove(*this);
    }
}

// --- places on the screen --------------------------------------------------------------------------------

Transform Node::worldTransform() const {
    Transform world = localTransform();
    for (const Node* node = parent_; node; node = node->parent_) world = node->localTransform() * world;
    return world;
}

Point Node::toWorld(Point local) const {
    return worldTransform().apply(local);
}

Point Node::toLocal(Point world) const {
    return worldTransform().inverse().apply(world);
}

Point Node::worldPosition() const {
    return parent_ ? parent_->toWorld(position_) : position_;
}

Rect Node::box() const {
    const Transform& local = localTransform();
    const Point corners[] = {local.apply({0, 0}), local.apply({size_.width, 0}),
                             local.apply({0, size_.height}), local.apply({size_.width, size_.height})};
    const auto [left, right] = std::minmax({corners[0].x, corners[1].x, corners[2].x, corners[3].x});
    const auto [bottom, top] = std::minmax({corners[0].y, corners[1].y, corners[2].y, corners[3].y});
    return {left, bottom, right - left, top - bottom};
}

// --- time -------------------------------------------------------------------------------------------------

void Node::scheduleUpdate() {
    updates_ = true;
    joinPasses();
}

void Node::unscheduleUpdate() {
    updates_ = false;
    if (SceneUpdater* updater = SceneUpdater::current()) updater->list(SceneUpdater::Updates).remove(*this);
}

void Node::setAnimated(bool on) {
    animated_ = on;
    joinPasses();
    if (SceneUpdater* updater = SceneUpdater::current(); updater && !on)
        updater->list(SceneUpdater::Animation).remove(*this);
}

void Node::run(Ref<Action> action, int tag) {
    if (wasRemoved_) return;
    const SceneUpdater* updater = SceneUpdater::current();
    extras().actions.push_back({std::move(action), tag, updater ? updater->tick() : 0});
    joinPasses();
}

void Node::stopActions() {
    if (!extras_) return;
    for (auto& each : extras_->actions) each.ended = true;
    if (!extras_->isSteppingActions) extras_->actions.clear();
}

void Node::stopActions(int tag) {
    if (!extras_) return;
    for (auto& each : extras_->actions) each.ended |= each.tag == tag;
    if (!extras_->isSteppingActions)
        std::erase_if(extras_->actions, [](const auto& each) { return each.ended; });
}

int Node::actionCount() const {
    if (!extras_) return 0;
    return static_cast<int>(std::ranges::count(extras_->actions, false, &Extras::RunningAction::ended));
}

void Node::stepActions(double dt) {
    auto& actions = extras_->actions;  // callbacks may add actions: keep no reference to an element
    const unsigned tick = SceneUpdater::current()->tick();
    extras_->isSteppingActions = true;
    for (std::size_t i = 0; i < actions.size() && running_ && actions[i].startTick != tick; ++i) {
        if (actions[i].ended) continue;
        Action& action = *actions[i].action;
        steppedNode = this;
        steppedAction = i;
        double left = 0;  // an action that throws has ended
        protectedCall([&] {
            if (!std::exchange(actions[i].started, true)) action.start(*this);
            left = action.step(*this, dt);
        });
        if (left >= 0) actions[i].ended = true;
    }
    steppedNode = nullptr;
    extras_->isSteppingActions = false;
    std::erase_if(actions, [](const auto& each) { return each.ended; });
    if (actions.empty()) SceneUpdater::current()->list(SceneUpdater::Actions).remove(*this);
}

bool Node::isActionInterrupted() {
    return steppedNode && (!steppedNode->running_ || steppedNode->extras_->actions[steppedAction].ended);
}

TimerHandle Node::every(double interval, std::function<void(double elapsed)> f) {
    const TimerHandle handle = extras().timers.every(interval, std::move(f));
    joinPasses();
    return handle;
}

TimerHandle Node::after(double delay, std::function<void()> f) {
    const TimerHandle handle = extras().timers.after(delay, std::move(f));
    joinPasses();
    return handle;
}

void Node::stepTimers(double dt) {
    extras_->timers.step(dt, running_);
    if (extras_->timers.empty()) SceneUpdater::current()->list(SceneUpdater::Timing).remove(*this);
}

bool Node::isPending() const {
    return isPending_ || (parent_ && parent_->isPending());
}

// --- input and messages ----------------------------------------------------------------------------------

void Node::setTouchEnabled(bool on) {
    if (on || extras_) extras().touchEnabled = on;
}

bool Node::touchEnabled() const {
    return extras_ && extras_->touchEnabled;
}

void Node::setCostly(bool isCostly) {
    extras().costly = isCostly;
}

bool Node::costly() const {
    return (extras_ && extras_->costly) || (parent_ && parent_->costly());
}

void Node::setChangesPage(bool changesPage) {
    extras().changesPage = changesPage;
}

bool Node::changesPage() const {
    return (extras_ && extras_->changesPage) || (parent_ && parent_->changesPage());
}

void Node::onTouch(TouchHandler handler) {
    extras().touch = std::move(handler);
    extras().touchEnabled = true;
}

void Node::onTap(std::function<void()> f) {
    extras().tap = std::move(f);
    extras().touchEnabled = true;
}

void Node::setTouchSize(Size size, Point shift) {
    extras().touchSize = size;
    extras().touchShift = shift;
}

bool Node::hit(Point world) const {
    const bool hasOwnArea = extras_ && extras_->touchSize;
    const Size area = hasOwnArea ? *extras_->touchSize : size_;
    const Point corner = size_.center() - area.center() + (hasOwnArea ? extras_->touchShift : Point{});
    return Rect{corner.x, corner.y, area.width, area.height}.contains(toLocal(world));
}

void Node::onKey(KeyHandler handler) {
    extras().key = std::move(handler);
}

void Node::handleTouch(const Touch& touch) {
    if (!extras_) return;
    // Copies both handlers, as a handler may replace itself.
    const TouchHandler touchHandler = extras_->touch;
    const std::function<void()> tap = extras_->tap;
    if (touchHandler) touchHandler(*this, touch);
    if (tap && touch.phase == TouchPhase::Ended && !wasRemoved_) tap();
}

void Node::addSubscription(Subscription subscription) {
    extras().subscriptions.push_back(std::move(subscription));
}

void Node::openClip(Canvas& canvas) {
    canvas.pushClip({0, 0, size_.width, size_.height});
}

void Node::closeClip(Canvas& canvas) {
    canvas.popClip();
}

}  // namespace engine
