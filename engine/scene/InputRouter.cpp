#include "engine/scene/InputRouter.h"

#include <utility>

#include "engine/base/ErrorHandler.h"
#include "engine/scene/Director.h"
#include "engine/scene/NodeExtras.h"
#include "engine/scene/SceneUpdater.h"

namespace engine {
namespace {
bool cutAway(const Node& node, Point world) {
    const Size size = node.size();
    return node.clips() && !Rect{0, 0, size.width, size.height}.contains(node.toLocal(world));
}

// Visits what is drawn, the last drawn first, until f says that it has found what it looks for. `enter` tells
// whether to look at the children of a node.
template <class Enter, class F>
bool fromTheTop(const Ref<Node>& node, const Enter& enter, const F& f) {
    if (!node->visible()) return false;
    const auto& children = node->children();
    const bool within = enter(*node);
    auto child = children.rbegin();
    for (; child != children.rend() && (*child)->z() >= 0; ++child) {
        if (within && fromTheTop(*child, enter, f)) return true;
    }
    if (f(node)) return true;
    for (; child != children.rend(); ++child) {
        if (within && fromTheTop(*child, enter, f)) return true;
    }
    return false;
}

// The same for trees that are drawn one after another.
template <class Enter, class F>
void fromTheTop(const InputRouter::Roots& roots, const Enter& enter, const F& f) {
    auto root = roots.rbegin();
    while (root != roots.rend() && !fromTheTop(*root, enter, f)) ++root;
}

constexpr auto EVERYWHERE = [](const Node&) { return true; };
}  // namespace

void Press::begin(const Ref<Node>& node, Point at, bool isHeard) {
    held_ = node;
    isHeard_ = isHeard;
    began_ = Stage::current()->tick();
    start_ = at;
    if (held_) tell(TouchPhase::Began, at);
}

void Press::move(Point to) {
    if (!holds()) return cancel();
    now_ = to;
    const Touch touch{TouchPhase::Moved, start_, to, finger_};
    for (Node* above = isHeard_ ? held_->parent() : held_.get(); above; above = above->parent()) {
        if (!above->touchEnabled() || !above->wantsDrag(touch)) continue;
        const Ref<Node> taker = above->shared_from_this();
        cancel();
        begin(taker, start_, true);
        break;
    }
    if (holds()) tell(TouchPhase::Moved, to);
}

void Press::end(Point at) {
    if (!holds()) return cancel();
    const bool inside = held_->hit(at);
    tell(inside ? TouchPhase::Ended : TouchPhase::Canceled, at);
    held_ = nullptr;
}

void Press::cancel() {
    if (held_ && held_->running()) tell(TouchPhase::Canceled, now_);
    held_ = nullptr;
}

// A node that was hidden or switched off while pressed loses the press.
bool Press::holds() const {
    return held_ && held_->running() && held_->touchEnabled() && held_->shown();
}

bool Press::isCovered(const std::vector<Ref<Node>>& roots) const {
    if (!holds()) return false;
    const Ref<Node> top = InputRouter::touchableAt(roots, now_);
    if (!top || top->inSightSince() < began_) return false;
    const Node* above = top.get();
    while (above && above != held_.get()) above = above->parent();
    return !above;  // not the pressed node or a part of it
}

void Press::tell(TouchPhase phase, Point now) {
    now_ = now;
    if (!isHeard_) return;
    const Ref<Node> node = held_;
    protectedCall([&] { node->handleTouch({phase, start_, now, finger_}); });
}

void InputRouter::deliver(const Roots& roots) {
    finger_.watch();
    cancelCovered(roots);
    for (const auto& input : std::exchange(waiting_, {})) {
        if (Director::current()->isLeaving()) return;  // the input before this one has led away
        std::visit([&](const auto& each) { handle(roots, each); }, input);
        cancelCovered(roots);
    }
}

void InputRouter::forget() {
    waiting_.clear();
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
            press.cancel();  // the end of the last press was lost
            const Ref<Node> node = touchableAt(roots, pointer.at);
            const bool isSeen = node && node->running();  // and no page that is still awaited
            // A node that doesn't hear the press holds it all the same: no node below gets it, and a list can
            // still be dragged.
            press.begin(node, pointer.at, finger_.press(isSeen ? node : nullptr, pointer.at));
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
    fromTheTop(roots, EVERYWHERE, [&](const Ref<Node>& node) {
        if (node->extras_ && node->extras_->key) listeners.push_back(node);
        return false;
    });
    KeyEvent event{key.key, key.code};
    for (const auto& node : listeners) {
        if (!node->running()) continue;
        const KeyHandler handler = node->extras_->key;  // it may put another one in its place
        protectedCall([&] { handler(event); });
        if (event.stopped) return;
    }
}

Ref<Node> InputRouter::touchableAt(const Roots& roots, Point world) {
    Ref<Node> found;
    const auto isOpen = [&](const Node& node) { return !cutAway(node, world); };
    fromTheTop(roots, isOpen, [&](const Ref<Node>& node) {
        if (node->touchEnabled() && node->hit(world)) found = node;
        return found != nullptr;
    });
    return found;
}

std::vector<Ref<Node>> InputRouter::touchEnabled(const Roots& roots) {
    std::vector<Ref<Node>> found;
    fromTheTop(roots, EVERYWHERE, [&](const Ref<Node>& node) {
        if (node->touchEnabled()) found.push_back(node);
        return false;
    });
    return found;
}

}  // namespace engine
