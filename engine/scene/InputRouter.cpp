#include "engine/scene/InputRouter.h"

#include <utility>

#include "engine/base/ErrorHandler.h"
#include "engine/scene/Director.h"
#include "engine/scene/NodeExtras.h"
#include "engine/scene/SceneUpdater.h"

namespace engine {
namespace {
bool isClippedAt(const Node& node, Point world) {
    const Size size = node.size();
    return node.clips() && !Rect{0, 0, size.width, size.height}.contains(node.toLocal(world));
}

// Calls f for each visible node of a tree, front to back, until f returns true. `enter` tells whether to
// visit the children of a node.
template <class Enter, class F>
bool visitFrontToBack(const Ref<Node>& node, const Enter& enter, const F& f) {
    if (!node->visible()) return false;
    const auto& children = node->children();
    const bool within = enter(*node);
    auto child = children.rbegin();
    for (; child != children.rend() && (*child)->z() >= 0; ++child) {
        if (within && visitFrontToBack(*child, enter, f)) return true;
    }
    if (f(node)) return true;
    for (; child != children.rend(); ++child) {
        if (within && visitFrontToBack(*child, enter, f)) return true;
    }
    return false;
}

// Visits several trees front to back. `roots` are in drawing order.
template <class Enter, class F>
void visitFrontToBack(const InputRouter::Roots& roots, const Enter& enter, const F& f) {
    auto root = roots.rbegin();
    while (root != roots.rend() && !visitFrontToBack(*root, enter, f)) ++root;
}

constexpr auto ALL_CHILDREN = [](const Node&) { return true; };
}  // namespace

void Press::begin(const Ref<Node>& node, Point at, bool isAccepted) {
    node_ = node;
    isAccepted_ = isAccepted;
    startTick_ = SceneUpdater::current()->tick();
    start_ = at;
    if (node_) sendTouch(TouchPhase::Began, at);
}

void Press::move(Point to) {
    if (!isValid()) return cancel();
    lastPoint_ = to;
    const Touch touch{TouchPhase::Moved, start_, to, finger_};
    // Starts at the node itself if it has ignored the press, as it may still take the drag.
    for (Node* above = isAccepted_ ? node_->parent() : node_.get(); above; above = above->parent()) {
        if (!above->touchEnabled() || !above->wantsDrag(touch)) continue;
        const Ref<Node> dragTarget = above->shared_from_this();
        cancel();
        begin(dragTarget, start_, true);
        break;
    }
    if (isValid()) sendTouch(TouchPhase::Moved, to);
}

void Press::end(Point at) {
    if (!isValid()) return cancel();
    const bool inside = node_->hit(at);
    sendTouch(inside ? TouchPhase::Ended : TouchPhase::Canceled, at);
    node_ = nullptr;
}

void Press::cancel() {
    if (node_ && node_->running()) sendTouch(TouchPhase::Canceled, lastPoint_);
    node_ = nullptr;
}

// Whether the node can still hold the press. It can't after it was hidden or disabled.
bool Press::isValid() const {
    return node_ && node_->running() && node_->touchEnabled() && node_->isVisibleInTree();
}

bool Press::isCovered(const std::vector<Ref<Node>>& roots) const {
    if (!isValid()) return false;
    const Ref<Node> top = InputRouter::hitTest(roots, lastPoint_);
    if (!top || top->visibleSince() < startTick_) return false;
    const Node* above = top.get();
    while (above && above != node_.get()) above = above->parent();
    return !above;  // true if the topmost node is neither the pressed one nor its descendant
}

void Press::sendTouch(TouchPhase phase, Point now) {
    lastPoint_ = now;
    if (!isAccepted_) return;
    const Ref<Node> node = node_;
    protectedCall([&] { node->handleTouch({phase, start_, now, finger_}); });
}

void InputRouter::dispatch(const Roots& roots) {
    cancelCovered(roots);
    for (const auto& input : std::exchange(queue_, {})) {
        if (Director::current()->hasSceneChange()) return;  // drops further input after a change of scene
        std::visit([&](const auto& each) { handle(roots, each); }, input);
        cancelCovered(roots);
    }
}

void InputRouter::reset() {
    queue_.clear();
    for (auto& [finger, press] : std::exchange(presses_, {})) press.cancel();
}

void InputRouter::cancelCovered(const Roots& roots) {
    for (auto& [finger, press] : presses_) {
        if (press.isCovered(roots)) press.cancel();
    }
}

void InputRouter::handle(const Roots& roots, const Pointer& pointer) {
    Press& press = presses_.try_emplace(pointer.finger, pointer.finger).first->second;
    switch (pointer.phase) {
        case TouchPhase::Began: {
            press.cancel();  // if the end of the last press was lost
            const Ref<Node> node = hitTest(roots, pointer.at);
            const bool isSeen = node && node->running();  // false for pages that wait for pictures
            // Gives the press to the node even if the node rejects it, so that nodes below don't get it and a
            // list can still be dragged.
            press.begin(node, pointer.at, repeatTaps_.addPress(isSeen ? node : nullptr, pointer.at));
            break;
        }
        case TouchPhase::Moved:
            press.move(pointer.at);
            break;
        default:
            press.end(pointer.at);
            presses_.erase(pointer.finger);
    }
}

void InputRouter::handle(const Roots& roots, const KeyRelease& key) {
    std::vector<Ref<Node>> listeners;
    visitFrontToBack(roots, ALL_CHILDREN, [&](const Ref<Node>& node) {
        if (node->extras_ && node->extras_->key) listeners.push_back(node);
        return false;
    });
    KeyEvent event{key.key, key.code};
    for (const auto& node : listeners) {
        if (!node->running()) continue;
        const KeyHandler handler = node->extras_->key;  // a copy, as the handler may replace itself
        protectedCall([&] { handler(event); });
        if (event.stopped) return;
    }
}

Ref<Node> InputRouter::hitTest(const Roots& roots, Point world) {
    Ref<Node> found;
    const auto canHitChildren = [&](const Node& node) { return !isClippedAt(node, world); };
    visitFrontToBack(roots, canHitChildren, [&](const Ref<Node>& node) {
        if (node->touchEnabled() && node->hit(world)) found = node;
        return found != nullptr;
    });
    return found;
}

std::vector<Ref<Node>> InputRouter::findTouchEnabled(const Roots& roots) {
    std::vector<Ref<Node>> found;
    visitFrontToBack(roots, ALL_CHILDREN, [&](const Ref<Node>& node) {
        if (node->touchEnabled()) found.push_back(node);
        return false;
    });
    return found;
}

}  // namespace engine
